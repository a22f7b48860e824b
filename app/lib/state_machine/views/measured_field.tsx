import type { ComponentChildren } from 'preact';
import { AddValidation } from '../../views/add_validation';
import type { FormElement } from '../types';

/** The frame of a measured or graded value. Its messages are left out where the definition calls it `primary`. */
export function MeasuredField({ element, children }: { element: FormElement; children: ComponentChildren }) {
  const { label, primary } = element.object;
  const { valid, messages } = element.element;
  return (
    <fieldset class="field">
      <legend class="caption">{label}</legend>
      {children}
      <AddValidation errorMessages={valid || primary ? null : messages.join(',')} />
    </fieldset>
  );
}
