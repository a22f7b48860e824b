/*
 * Offers the countries of the master list in a searchable select and reports the choice as a
 * single value. The select hands over a list, of which the first entry counts; an empty list is
 * reported as null, which clears the country.
 */
import type { WidgetProps } from '../../state_machine/types';
import { useChosenEntries } from '../../state_machine/views/chosen_entries';
import { listAt, optionsFor } from '../../state_machine/views/lib';
import { SearchSelect } from '../../state_machine/views/search_select';

interface Props {
  country: unknown;
  masterStore: WidgetProps['masterStore'];
  onChoose: (country: string | null) => void;
  'aria-invalid'?: boolean;
  'aria-describedby'?: string;
}

export function CountrySelect({ country, masterStore, onChoose, ...notes }: Props) {
  const countries = optionsFor(listAt(masterStore, 'countries.values'));
  return (
    <SearchSelect
      {...notes}
      label="Country"
      entries={countries}
      chosen={useChosenEntries(country, countries)}
      onChoose={([chosen]) => onChoose(chosen?.value ?? null)}
    />
  );
}
