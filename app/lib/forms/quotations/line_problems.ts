import { isEmpty } from '../../values';
import type { UncheckedLineState } from './order_state';

/** The entry for the servers or installations that a line is for. */
export const SERVERS = 'servers';

/** What a line of any kind needs besides its product, in the words of its boxes. */
const ENTRIES = [
  ['quantity', 'Quantity'],
  ['hours', 'Hours'],
  ['sellingPrice', 'Selling price'],
  ['netAmount', 'Net Amount'],
] as const;

/** Why a line can't be sold like this, and at which of its entries that is put right. */
export interface LineProblem {
  readonly entry: string;
  readonly message: string;
}

export const missing = (entry: string, name: string): LineProblem => ({ entry, message: `${name} missing` });

export const missingEntries = (line: UncheckedLineState): LineProblem[] =>
  ENTRIES.filter(([key]) => key !== 'hours' || line.hoursSelectionRequired)
    .filter(([key]) => isEmpty(line[key].value))
    .map(([key, name]) => missing(key, name));

/** There has to be one installation for each unit. */
export function missingInstallations({ quantity, refServer }: UncheckedLineState): LineProblem[] {
  if (Number.parseInt(String(quantity.value), 10) === refServer.length) return [];
  const mismatch = { entry: SERVERS, message: "Selected installation doesn't match quantity" };
  return [refServer.length > 0 ? mismatch : missing(SERVERS, 'Installation')];
}

/** What was put in, but can't be sold. */
export const refusedEntries = (line: UncheckedLineState): LineProblem[] =>
  ENTRIES.filter(([key]) => !isEmpty(line[key].value)).flatMap(([key]) =>
    line[key].messages.map((message) => ({ entry: key, message })),
  );
