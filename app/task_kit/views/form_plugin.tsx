import type { ComponentChildren } from 'preact';
import type { WidgetProps } from '../../lib/state_machine/types';
import '../../lib/state_machine/views/text_field.css';

/** What a form gives to a view that draws fields of a type which the form doesn't know itself. */
export interface PluginProps extends Pick<WidgetProps, 'element' | 'dataChangeHandler'> {
  /** The field's key, where that isn't its id. */
  _key?: string;
  config?: {
    /** The form only shows what has been chosen. */
    readonly?: boolean;
  };
}

interface Props {
  label?: string;
  children: ComponentChildren;
}

/** A field that nobody can change. */
export const PlainValue = ({ label, children }: Props) => (
  <div class="field fixed">
    <div class="box">
      <span class="field-label">{label}</span>
      <span class="input plain-text">{children}</span>
    </div>
  </div>
);
