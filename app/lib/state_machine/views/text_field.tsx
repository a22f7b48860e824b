import type { FunctionComponent } from 'preact';
import type { WidgetProps } from '../types';
import { Field } from './field';
import { fieldText } from './typed_input';
import './text_field.css';

/** A field whose value is one text: a written one, a time, or a date. Where it can't be changed, it reads as it came. */
export const textField =
  (Control: FunctionComponent<WidgetProps>): FunctionComponent<WidgetProps> =>
  (props) => {
    const { element, object } = props.element;
    return (
      <Field element={props.element} tip={object.tip} fixed={object.disabled}>
        {object.disabled ? (
          <div class="box">
            <span class="field-label">{object.label}</span>
            <span class="input plain-text">{fieldText(element.value)}</span>
          </div>
        ) : (
          <Control {...props} />
        )}
      </Field>
    );
  };
