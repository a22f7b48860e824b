import { type FieldGroup, inGroups } from './field_group';
import type { FieldSlot } from './field_slots';

export interface FieldSection {
  readonly key: string;
  /** The section's caption. */
  readonly tag: string;
  readonly groups: readonly FieldGroup[];
}

/** The fields in their order. Those of one tag form a section, which stands where its first field stands. */
export function arrange(slots: readonly FieldSlot[]): (FieldGroup | FieldSection)[] {
  const runs: { tag: string; fields: FieldSlot[] }[] = [];
  for (const slot of slots) {
    const tag = slot.element.object.tag ?? '';
    const run = tag ? runs.find((other) => other.tag === tag) : runs.at(-1);
    if (run?.tag === tag) run.fields.push(slot);
    else runs.push({ tag, fields: [slot] });
  }

  const timesUsed = new Map<string, number>();
  return runs.flatMap<FieldGroup | FieldSection>(({ tag, fields }) => {
    const groups = inGroups(fields);
    if (tag) return { key: `section-${tag}`, tag, groups };
    // A section may part the fields of one group.
    return groups.map(({ key, fields }) => {
      const times = timesUsed.get(key) ?? 0;
      timesUsed.set(key, times + 1);
      return { key: `${key}-${times}`, fields };
    });
  });
}
