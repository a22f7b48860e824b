/*
 * Turns one raw value into text or markup as its column's definition says: dates are formatted,
 * list items become paragraphs with links, multiple choices become their labels, and the rest is
 * written as plain text. The type is checked before the options, so a date or a list never gets as
 * far as the labels.
 */
import { formattedDate } from '../../lib/dates';
import { openLinkOutside } from '../../lib/views/rich_text';
import { type ColumnDefinition, type IdLabel, labelsOf } from '../models/records';
import { cutAtAddresses } from '../web_addresses';

/** One value of a task, in the way that its list wants it shown. */
export function ColumnValue({ definition, value }: { definition: ColumnDefinition; value: unknown }) {
  if (definition.type === 'date') return formattedDate(value as string | null | undefined, 'YYYY-MM-DD');
  if (definition.type === 'list-items') return <Lines lines={value} />;
  if (definition.options === 'multi') return labelsOf(value as IdLabel[]);
  return plainValue(value);
}

function plainValue(value: unknown): string {
  if (typeof value === 'boolean') return value ? 'Yes' : 'No';
  if (value instanceof Object) {
    const { name, label } = value as { name?: unknown; label?: unknown };
    // An object with neither of the two gives an empty text rather than "[object Object]".
    return String(name || label || '');
  }
  // Only null and undefined give an empty text here, and 0 is still shown as "0".
  return String(value ?? '');
}

/**
 * Anything but an array draws no paragraphs. One click handler on the container serves the links
 * of all lines.
 */
const Lines = ({ lines }: { lines: unknown }) => (
  // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: only the links in it are tapped
  <div onClick={openLinkOutside}>
    {(Array.isArray(lines) ? lines : []).map((line, place) => (
      <p key={place}>
        {cutAtAddresses(String(line ?? '')).map(({ text, address }, part) =>
          address ? (
            <a key={part} href={address} target="_blank" rel="noopener noreferrer">
              {text}
            </a>
          ) : (
            text
          ),
        )}
      </p>
    ))}
  </div>
);
