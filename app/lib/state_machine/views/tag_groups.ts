import type { OptionRecord } from './lib';

/** The records that have a tag, by that tag; the groups in the order in which their tags first appear. */
export function tagGroups(records: readonly OptionRecord[]): [tag: string, records: OptionRecord[]][] {
  const groups = new Map<string, OptionRecord[]>();
  for (const record of records) {
    if (record.tag) groups.set(record.tag, [...(groups.get(record.tag) ?? []), record]);
  }
  return [...groups];
}
