import type { FieldSlot } from './field_slots';
import { type FieldGroup, inShortForms } from './short_form';

interface SectionGroup extends FieldGroup {
  /** Caption of the section that the fields stand in. */
  tag: string;
}

/** The fields in their order. Those of one tag form a section, which stands where its first field stands. */
export function arrange(slots: readonly FieldSlot[]): (FieldGroup | SectionGroup)[] {
  const parts: (FieldGroup | SectionGroup)[] = [];
  const sections = new Map<string, SectionGroup>();
  let untagged: FieldSlot[] = [];
  const timesUsed = new Map<string, number>();
  const endRun = () => {
    for (const { key, fields } of inShortForms(untagged)) {
      const times = timesUsed.get(key) ?? 0;
      timesUsed.set(key, times + 1);
      parts.push({ key: `${key}-${times}`, fields });
    }
    untagged = [];
  };
  for (const slot of slots) {
    const { tag } = slot.element.object;
    const section = tag ? sections.get(tag) : undefined;
    if (section) {
      section.fields.push(slot);
    } else if (tag) {
      endRun();
      const begun = { key: `section-${tag}`, tag, fields: [slot] };
      sections.set(tag, begun);
      parts.push(begun);
    } else {
      untagged.push(slot);
    }
  }
  endRun();
  return parts;
}
