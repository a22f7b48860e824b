import { isEmpty } from '../../values';
import type { UncheckedLineState } from './order_state';

/** What a line of any kind needs besides its product, in the words of its boxes. */
const ENTRIES = [
  ['quantity', 'Quantity'],
  ['hours', 'Hours'],
  ['sellingPrice', 'Selling price'],
  ['netAmount', 'Net Amount'],
] as const;

export const missing = (name: string): string => `${name} missing`;

export const missingEntries = (line: UncheckedLineState): string[] =>
  ENTRIES.filter(([key]) => key !== 'hours' || line.hoursSelectionRequired)
    .filter(([key]) => isEmpty(line[key].value))
    .map(([, name]) => missing(name));

/** There has to be one installation for each unit. */
export function missingInstallations({ quantity, refServer }: UncheckedLineState): string[] {
  if (Number.parseInt(String(quantity.value), 10) === refServer.length) return [];
  return [refServer.length > 0 ? "Selected installation doesn't match quantity" : missing('Installation')];
}

/** What was put in, but can't be sold. */
export const refusedEntries = (line: UncheckedLineState): string[] =>
  ENTRIES.filter(([key]) => !isEmpty(line[key].value)).flatMap(([key]) => line[key].messages);
