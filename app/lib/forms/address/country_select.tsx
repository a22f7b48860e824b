import type { WidgetProps } from '../../state_machine/types';
import { useChosenEntries } from '../../state_machine/views/chosen_entries';
import { listAt, optionsFor } from '../../state_machine/views/lib';
import { SearchSelect } from '../../state_machine/views/search_select';

interface Props {
  country: unknown;
  masterStore: WidgetProps['masterStore'];
  onChoose: (country: string | null) => void;
}

export function CountrySelect({ country, masterStore, onChoose }: Props) {
  const countries = optionsFor(listAt(masterStore, 'countries.values'));
  return (
    <SearchSelect
      label="Country"
      entries={countries}
      chosen={useChosenEntries(country, countries)}
      onChoose={([chosen]) => onChoose(chosen?.value ?? null)}
    />
  );
}
