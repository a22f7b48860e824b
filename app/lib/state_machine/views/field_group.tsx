import { memo } from 'preact/compat';
import { classes } from '../../views/classes';
import type { FieldSlot } from './field_slots';
import { type Form, SlotView } from './slot_view';
import './form.css';

export interface FieldGroup {
  readonly key: string;
  readonly fields: readonly FieldSlot[];
}

/** A few more than a phone's screen holds: also with a hidden field or two, the first group fills it by itself. */
const FIELDS_TOGETHER = 12;

/**
 * Groups fields by their places in the definition, so that one that is shown or hidden moves no other. Each group is
 * laid out by itself.
 */
export function inGroups(slots: readonly FieldSlot[]): FieldGroup[] {
  const groups = new Map<number, FieldSlot[]>();
  for (const slot of slots) {
    const place = Math.floor(slot.element.index / FIELDS_TOGETHER);
    const group = groups.get(place);
    if (group) group.push(slot);
    else groups.set(place, [slot]);
  }
  return [...groups].map(([place, fields]) => ({ key: `fields-${place}`, fields }));
}

interface Props extends Pick<FieldGroup, 'fields'> {
  form: Form;
  /** Whether the group stands below what the screen shows first. */
  isBelow: boolean;
  /** The group only takes up its room yet. */
  isWaiting: boolean;
}

export const FieldGroupView = memo(
  ({ fields, form, isBelow, isWaiting }: Props) => (
    <div
      class={classes('field-group', isBelow && 'below', isWaiting && 'waiting')}
      style={isBelow ? { '--fields': fields.length } : undefined}
    >
      {!isWaiting && fields.map((slot) => <SlotView key={slot.element.key} slot={slot} form={form} />)}
    </div>
  ),
  (before, { fields, form, isBelow, isWaiting }) =>
    before.form === form &&
    before.isBelow === isBelow &&
    before.isWaiting === isWaiting &&
    before.fields.length === fields.length &&
    before.fields.every((slot, place) => slot === fields[place]),
);
