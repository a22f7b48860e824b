import type { FilterProps } from './grid_field';

const CHOICES = [
  { value: null, description: 'No filter' },
  { value: true, description: 'Editable tasks' },
  { value: false, description: 'Non-editable tasks' },
] as const;

/** Goes from all rows to those that are true, then to those that are false. */
export function BooleanFilter({ field, onFilterChanged, onPerformSearch }: FilterProps) {
  const place = CHOICES.findIndex(({ value }) => value === field.filter_value);
  const { description } = CHOICES[place] ?? CHOICES[0];
  return (
    <button
      type="button"
      class="grid-filter-choice"
      onClick={() => {
        onFilterChanged((CHOICES[(Math.max(place, 0) + 1) % CHOICES.length] ?? CHOICES[0]).value);
        onPerformSearch();
      }}
    >
      {description}
    </button>
  );
}
