/*
 * Draws the records of a lookup list as checkboxes and reports the whole new selection after a
 * change. The current value is first brought into list form, and each tap builds the next
 * selection from that list, not from the boxes on the page. Records also pass through tagGroups:
 * without groups they form one block, otherwise each group gets a fieldset.
 */
import { CircleCheck, CirclePause, type LucideIcon } from 'lucide-preact';
import type { WidgetProps } from '../types';
import { Field } from './field';
import { isSame, isUnset, listAt, type OptionRecord } from './lib';
import { tagGroups } from './tag_groups';
import './checkbox.css';

/** A list of boxes to tick: any number of them, or one at most. */
export function Checkbox({ element, masterStore, local, dataChangeHandler }: WidgetProps) {
  const { id, type, lookup, options: layout, single, disabled } = element.object;
  const records = listAt(type === 'local' ? local : masterStore, lookup);
  const groups = tagGroups(records);
  const ticked = tickedIds(element.element.value);

  const toggle = (option: OptionRecord, isTicked: boolean) => {
    // Taking the option's own id out first keeps it from being listed twice, and a new tick goes
    // last: [2] becomes [2, 1] when 1 is ticked. With single, the other ids are dropped, so the
    // new tick replaces the old one.
    const others = single ? [] : ticked.filter((other) => !isSame(other, option.id));
    const choice = isTicked ? [...others, option.id] : others;
    dataChangeHandler(id, choice.length > 0 ? choice : null);
  };
  const draw = (options: readonly OptionRecord[]) => (
    <div class={layout === 'checkbox_list' ? undefined : 'choices'}>
      {options.map((option) => (
        <label key={option.id} class={layout === 'checkbox_list' ? 'choice whole' : 'choice'}>
          <input
            type="checkbox"
            class="tick"
            checked={ticked.some((other) => isSame(other, option.id))}
            disabled={disabled}
            onChange={({ currentTarget }) => toggle(option, currentTarget.checked)}
          />
          {option.tag ? <OptionText option={option} /> : option.name}
        </label>
      ))}
    </div>
  );
  return (
    <Field element={element} group>
      {groups.length === 0 && draw(records)}
      {groups.map(([tag, options]) => (
        <fieldset key={tag} class="tag-group">
          <legend class="caption">{tag}</legend>
          {draw(options)}
        </fieldset>
      ))}
    </Field>
  );
}

function tickedIds(value: unknown): readonly unknown[] {
  if (isUnset(value)) return [];
  // A bare value counts as a list of one, so '2' ticks the same box as ['2'].
  return Array.isArray(value) ? value : [value];
}

const STATUS_ICONS: Readonly<Record<string, LucideIcon>> = { completed: CircleCheck, on_hold: CirclePause };

/** The text of an option in a group, which shows how far its matter has got. */
function OptionText({ option: { name, status = '' } }: { option: OptionRecord }) {
  const Icon = STATUS_ICONS[status];
  return (
    <span class={`option-text ${status}`}>
      {name}
      {Icon && <Icon />}
    </span>
  );
}
