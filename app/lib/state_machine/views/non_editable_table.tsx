/*
 * Draws the rows in a field's value as a plain table inside the usual field frame, with the label
 * as its caption. It takes no change handler, so nothing is reported from here.
 */
import type { WidgetProps } from '../types';
import { Field } from './field';
import './non_editable_table.css';

/**
 * Both shapes are read with `Object.values`: ['ink', 2] and { item: 'ink', qty: 2 } give the same
 * two cells. Headers belong to cells by position, not by property name.
 */
type Row = readonly unknown[] | Readonly<Record<string, unknown>>;

/** A table that the server sends with the form, for reading only. */
export function NonEditableTable({ element }: WidgetProps) {
  const { id, label, headers, value, tip, tip_type } = element.object;
  // A value that is no list gives a table without rows. Empty rows are dropped first, because
  // `Object.values(null)` would throw.
  const rows: readonly Row[] = Array.isArray(value) ? value.filter(Boolean) : [];
  return (
    <Field element={element} tip={tip} warning={tip_type === 'warning'}>
      <p class="caption" id={`${id}-caption`}>
        {label}
      </p>
      <div class="wide-table">
        <table class="table" aria-labelledby={`${id}-caption`}>
          {headers && (
            <thead>
              <tr>
                {headers.map((text, column) => (
                  <th key={column}>{text}</th>
                ))}
              </tr>
            </thead>
          )}
          <tbody>
            {rows.map((row, place) => (
              <tr key={place}>
                {Object.values(row).map((cell, column) => (
                  <td key={column}>{String(cell ?? '')}</td>
                ))}
              </tr>
            ))}
          </tbody>
        </table>
      </div>
    </Field>
  );
}
