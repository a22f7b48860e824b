import type { ComponentChildren } from 'preact';
import { AddValidation } from '../../views/add_validation';
import type { FormElement } from '../types';

/** The frame of a measured or graded value. Its messages are left out where the definition calls it `primary`. */
export function MeasuredField({ element, children }: { element: FormElement; children: ComponentChildren }) {
  const { id, label, primary, dirty } = element.object;
  const { valid, messages } = element.element;
  const error = valid || primary ? undefined : messages.join(',');
  return (
    <fieldset class="field" aria-describedby={error && `${id}-error`}>
      <legend class="caption">{label}</legend>
      {children}
      <AddValidation errorMessages={error} id={`${id}-error`} isNews={dirty} />
    </fieldset>
  );
}
