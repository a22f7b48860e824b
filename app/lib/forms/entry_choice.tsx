/*
 * Draws one entry as a group of radio buttons with its messages below. It keeps no choice of its
 * own: the checked button follows entry.value, so a tap shows for good only once the caller has
 * stored the id that onChoose reports.
 */
import { useId } from 'preact/hooks';
import type { PlainFieldState } from '../state_machine/types';
import { AddValidation } from '../views/add_validation';
import { isSameId } from './choices';

interface Choice<Id> {
  readonly id: Id;
  readonly label: string;
}

interface Props<Id> {
  /** Names the choices, and stands above them. */
  caption?: string;
  'aria-label'?: string;
  choices: readonly Choice<Id>[];
  entry: PlainFieldState;
  /**
   * Gets the id as it stands in choices, so a number stays a number, although the input's own
   * value is text.
   */
  onChoose: (id: Id) => void;
}

/** An entry of a line that is one of a few choices, all in sight. */
export function EntryChoice<Id extends string | number>(props: Props<Id>) {
  const { caption, 'aria-label': name, choices, entry, onChoose } = props;
  // As the shared name it ties these buttons together, and keeps two groups on one page from
  // unchecking each other.
  const group = useId();
  return (
    <fieldset
      class="field"
      data-entry={entry.name}
      aria-label={name}
      aria-describedby={entry.messages.length > 0 ? `${group}-error` : undefined}
    >
      {caption && <legend class="caption">{caption}</legend>}
      <div class="choices">
        {choices.map(({ id, label }) => (
          <label key={id} class="choice">
            <input
              type="radio"
              class="tick"
              name={group}
              value={id}
              checked={isSameId(id, entry.value)}
              onChange={() => onChoose(id)}
            />
            {label}
          </label>
        ))}
      </div>
      <AddValidation errorMessages={entry.messages} id={`${group}-error`} />
    </fieldset>
  );
}
