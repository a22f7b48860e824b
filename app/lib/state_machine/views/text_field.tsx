import type { FunctionComponent } from 'preact';
import { formattedDate } from '../../dates';
import type { WidgetProps } from '../types';
import { DateBox } from './date_box';
import { DateTimePicker } from './date_time_picker';
import { controlProps, Field } from './field';
import { TypedDate, TypedDateTime, TypedTime } from './typed_date';
import { reportText, textOf } from './typed_input';
import { TypedText, TypedTextBlock } from './typed_text';
import './widgets.css';

const CONTROLS: Readonly<Record<string, FunctionComponent<WidgetProps>>> = {
  text: TypedText,
  text_block: TypedTextBlock,
  date: PickedDate,
  datetime: TypedDateTime,
  datetime_calendar: CaptionedDateTime,
  time: TypedTime,
};

/** A field whose value is one text: a written one, a date, a time, or a date with its time. */
export function TextField(props: WidgetProps) {
  const { element } = props;
  const { type, tip, disabled, directEdit } = element.object;
  const Control = type === 'date' && directEdit ? TypedDate : CONTROLS[type];
  return (
    <Field element={element} tip={tip} fixed={disabled}>
      {disabled ? <PlainText {...props} /> : Control && <Control {...props} />}
    </Field>
  );
}

/** Dates read as they do in their boxes. */
const DATE_FORMATS: Readonly<Record<string, string>> = {
  date: 'DD/MM/YYYY',
  datetime: 'DD/MM/YYYY, HH:mm',
  datetime_calendar: 'DD/MM/YYYY, HH:mm',
};

function PlainText({ element: { element, object } }: WidgetProps) {
  const text = textOf(element.value);
  const dateFormat = DATE_FORMATS[object.type];
  return (
    <div class="box">
      <span class="field-label">{object.label}</span>
      <span class="input plain-text">{dateFormat ? formattedDate(text, dateFormat) : text}</span>
    </div>
  );
}

function PickedDate(props: WidgetProps) {
  const { element } = props;
  const { label, min_date, max_date } = element.object;
  return (
    <DateBox
      {...controlProps(element)}
      label={label}
      value={textOf(element.element.value)}
      min={min_date}
      max={max_date}
      onPick={(day) => reportText(props, day, 'leaving')}
    />
  );
}

function CaptionedDateTime(props: WidgetProps) {
  return (
    <>
      <p class="caption">{props.element.object.label}</p>
      <DateTimePicker {...props} />
    </>
  );
}
