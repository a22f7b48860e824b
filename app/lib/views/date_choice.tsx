import { DateBox } from '../state_machine/views/date_box';

interface Props {
  /** As "2025-03-05"; nothing while no day is chosen. */
  date?: string | null;
  /** Gets an empty text when the day was taken back. */
  onChoose: (date: string) => void;
}

/** Chooses the one day that a list shows. It stands in the panel of a `Filter`. */
export const DateChoice = ({ date, onChoose }: Props) => (
  <div class="filter">
    <div class="filter-last">
      <DateBox label="Date" aria-label="Date" value={date ?? ''} clearable={false} onPick={onChoose} />
      <button type="button" class="button quiet" onClick={() => onChoose('')}>
        Reset
      </button>
    </div>
  </div>
);
