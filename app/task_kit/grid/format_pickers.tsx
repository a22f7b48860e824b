/*
 * Offers pickers for the way a column's values are written, looked up by the column's type in
 * `FORMAT_MAPPING`. The one picker so far takes its options from the date entry of
 * `COLUMN_FORMATS` and hands the chosen format to its handler.
 */
import type { ComponentType } from 'preact';
import { useState } from 'preact/hooks';
import { ChoiceBox } from '../../lib/views/choice_box';
import { COLUMN_FORMATS } from './column_formats';

interface Props {
  /** Gets the chosen format. */
  formatChangedHandler: (format: { value: string; label: string; formatString: string }) => void;
}

/**
 * The label doubles as the value, so labels must differ from one another for the lookup by value
 * to find the right format.
 */
const DATE_FORMATS = COLUMN_FORMATS.flatMap((kind) => (kind.type === 'date' ? kind.meta.formats : [])).map(
  (format) => ({ ...format, value: format.label }),
);

function DateFormatterConfig({ formatChangedHandler }: Props) {
  const [chosen, setChosen] = useState('');
  return (
    <ChoiceBox
      label="Date format"
      value={chosen}
      options={DATE_FORMATS.map(({ value, label }) => ({ id: value, name: label }))}
      optional
      onChange={(value) => {
        setChosen(value);
        const format = DATE_FORMATS.find((other) => other.value === value);
        // A value that matches no format changes only what the box shows; the handler isn't
        // called.
        if (format) formatChangedHandler(format);
      }}
    />
  );
}

/** The pickers of formats that suit a column's type. */
export const FORMAT_MAPPING: Readonly<
  Record<string, readonly { type: string; renderer: ComponentType<Props> }[]>
> = {
  datetime: [{ type: 'date', renderer: DateFormatterConfig }],
};
