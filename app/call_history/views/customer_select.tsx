import { useEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useChosenEntries } from '../../lib/state_machine/views/chosen_entries';
import { type Entry, SearchSelect } from '../../lib/state_machine/views/search_select';
import { handleCollations } from '../../lib/values';

interface Props {
  /** The id of the chosen customer. */
  value: string | null;
  /** Gets an empty text when the choice was taken back. */
  onChange: (custId: string) => void;
}

/** A select for one of all customers, whom the server finds by what is typed. */
export function CustomerSelect({ value, onChange }: Props) {
  const { found, searching, search } = useCustomerSearch();
  const chosen = useChosenEntries(value, found);
  return (
    <SearchSelect
      label="choose customer"
      entries={found}
      chosen={chosen}
      loading={searching}
      minChar={SHORTEST_TEXT}
      onSearch={search}
      onChoose={([customer]) => onChange(customer?.value ?? '')}
    />
  );
}

const SHORTEST_TEXT = 3;
/** Milliseconds without a further letter after which the customers are searched. */
const TYPING_PAUSE = 750;

function useCustomerSearch() {
  const [found, setFound] = useState<readonly Entry[]>([]);
  const [searching, setSearching] = useState(false);
  const sought = useRef('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const search = (typed: string) => {
    const customer_name = handleCollations(typed);
    const isSought = customer_name.length >= SHORTEST_TEXT;
    sought.current = customer_name;
    clearTimeout(timer.current);
    setSearching(isSought);
    if (!isSought) return setFound([]);
    timer.current = setTimeout(() => {
      BUS.trigger(events.callHistory.asyncParams, 'chosenCustomer', { customer_name }, (_, { options }) => {
        if (sought.current !== customer_name) return;
        setFound(options);
        setSearching(false);
      });
    }, TYPING_PAUSE);
  };
  return { found, searching, search };
}
