import { memo } from 'preact/compat';
import { classes } from '../../views/classes';
import type { FieldSlot } from './field_slots';
import { FIRST_SCREEN } from './first_screen';
import { type Form, SlotView } from './slot_view';
import './form.css';

export interface FieldGroup {
  readonly key: string;
  readonly fields: readonly FieldSlot[];
}

/**
 * Groups fields by their places in the definition, so that one that is shown or hidden moves no other. Each group is
 * laid out by itself, and fills a phone's screen.
 */
export function inGroups(slots: readonly FieldSlot[]): FieldGroup[] {
  const groups = new Map<number, FieldSlot[]>();
  for (const slot of slots) {
    const place = Math.floor(slot.element.index / FIRST_SCREEN);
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
