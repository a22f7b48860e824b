import { useLayoutEffect, useRef } from 'preact/hooks';
import { fieldType } from '../plugins/registry';
import type { FieldDefinition, FormElement } from '../types';

/** A field's place in the form: the same record for as long as the field is shown. */
export interface FieldSlot {
  /** Ids of the fields that the field's view depends on, if it depends on any. */
  reads: readonly string[] | undefined;
  element: FormElement;
  /** All shown fields, for a field that looks at others. */
  allElements?: readonly FormElement[];
  /** Draws this field alone. */
  redraw?: () => void;
}

/**
 * Gives each shown field its slot. The list changes only when fields come or go. Otherwise a change draws the
 * fields that it touched and those that look at them, however many the form has.
 */
export function useFieldSlots(elements: readonly FormElement[]): readonly FieldSlot[] {
  const latest = useRef<readonly FieldSlot[]>([]);
  const before = latest.current;
  const sameFields =
    elements.length === before.length && before.every((slot, place) => isSameField(slot, elements[place]));
  if (!sameFields) latest.current = slotsFor(elements, before);

  const changed = applyChanges(latest.current, elements, sameFields);
  useLayoutEffect(() => {
    for (const slot of changed) slot.redraw?.();
  });
  return latest.current;
}

function slotsFor(elements: readonly FormElement[], before: readonly FieldSlot[]): FieldSlot[] {
  const kept = new Map(before.map((slot) => [slot.element.key, slot]));
  return elements.map((element) => {
    const slot = kept.get(element.key);
    if (slot && isSameField(slot, element)) return slot;
    return { reads: fieldsReadBy(element.object), element };
  });
}

const isSameField = ({ element }: FieldSlot, other: FormElement | undefined): boolean =>
  element.key === other?.key && element.object.tag === other.object.tag;

/** Puts the fields' new records into their slots, and gives the slots that look different now. */
function applyChanges(slots: readonly FieldSlot[], elements: readonly FormElement[], sameFields: boolean) {
  const changed = new Set<FieldSlot>();
  const changedIds = new Set<string>();
  elements.forEach((element, place) => {
    const slot = slots[place];
    if (!slot || slot.element === element) return;
    slot.element = element;
    slot.reads = fieldsReadBy(element.object);
    changed.add(slot);
    changedIds.add(element.object.id);
  });
  if (sameFields && changed.size === 0) return changed;

  for (const slot of slots) {
    const { reads } = slot;
    if (!reads) continue;
    if (sameFields && reads !== EVERY_FIELD && !reads.some((id) => changedIds.has(id))) continue;
    slot.allElements = elements;
    changed.add(slot);
  }
  return changed;
}

const EVERY_FIELD: readonly string[] = [];

/** Ids of the fields whose values a field's view depends on. */
function fieldsReadBy(definition: FieldDefinition): readonly string[] | undefined {
  const {
    type,
    parent,
    lookup_addtional_filter_parent_key: filterField,
    query_fields: queryFields,
  } = definition;
  if (fieldType(type)?.readsForm) return EVERY_FIELD;
  if (!parent && !filterField && !queryFields) return undefined;
  return [parent ?? '', filterField ?? '', ...(queryFields ?? [])];
}
