import type { ComponentChildren } from 'preact';
import type { FieldSlot } from './field_slots';

/**
 * After every letter the browser lays out what stands beside the input, and reads all fields of the form element
 * around it again for its autofill. So the fields of a long form stand in many short form elements.
 */
const FIELDS_READ_TOGETHER = 10;

export interface FieldGroup {
  key: string;
  fields: FieldSlot[];
}

/** Groups fields by their places in the definition, so that one that is shown or hidden moves no other. */
export function inShortForms(slots: readonly FieldSlot[]): FieldGroup[] {
  const groups = new Map<number, FieldGroup>();
  for (const slot of slots) {
    const place = Math.floor(slot.element.index / FIELDS_READ_TOGETHER);
    const group = groups.get(place) ?? { key: `fields-${place}`, fields: [] };
    group.fields.push(slot);
    groups.set(place, group);
  }
  return [...groups.values()];
}

export const ShortForm = ({ children }: { children: ComponentChildren }) => (
  <form class="short-form" onSubmit={(event) => event.preventDefault()}>
    {children}
  </form>
);
