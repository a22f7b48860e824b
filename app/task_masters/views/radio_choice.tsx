import { classes } from '../../lib/views/classes';
import './radio_choice.css';

interface Props<Id extends string> {
  /** What is chosen. */
  label: string;
  options: Readonly<Record<Id, string>>;
  chosen: Id;
  onChoose: (id: Id) => void;
}

/** A few options side by side, one of which always holds. */
export const RadioChoice = <Id extends string>({ label, options, chosen, onChoose }: Props<Id>) => (
  <div class="segments radio-choice" role="radiogroup" aria-label={label}>
    {(Object.keys(options) as Id[]).map((id) => (
      <label key={id} class={classes('segment', id === chosen && 'active')}>
        <input type="radio" name={label} checked={id === chosen} onChange={() => onChoose(id)} />
        {options[id]}
      </label>
    ))}
  </div>
);
