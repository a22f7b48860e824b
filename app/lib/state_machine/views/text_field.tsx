import type { FunctionComponent } from 'preact';
import { formattedDate } from '../../dates';
import type { WidgetProps } from '../types';
import { Field } from './field';
import { textOf } from './typed_input';
import './text_field.css';

/**
 * A field whose value is one text: a written one, a time, or a date. Where it can't be changed, a date reads as it does
 * in its box.
 */
export const textField =
  (Control: FunctionComponent<WidgetProps>, dateFormat?: string): FunctionComponent<WidgetProps> =>
  (props) => {
    const { element, object } = props.element;
    const text = textOf(element.value);
    return (
      <Field element={props.element} tip={object.tip} fixed={object.disabled}>
        {object.disabled ? (
          <div class="box">
            <span class="field-label">{object.label}</span>
            <span class="input plain-text">{dateFormat ? formattedDate(text, dateFormat) : text}</span>
          </div>
        ) : (
          <Control {...props} />
        )}
      </Field>
    );
  };
