import { memo } from 'preact/compat';
import { useEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { isSame, isUnset } from '../../lib/state_machine/views/lib';
import { type Entry, SearchSelect } from '../../lib/state_machine/views/search_select';
import { handleCollations } from '../../lib/values';

interface Props {
  filter: string;
  value: unknown;
}

/** The states of all countries are too many to keep, so the server finds them by what is typed. */
export const StateFilter = memo(({ filter, value }: Props) => {
  const { names, search } = useStateNames(value);
  const [picked, setPicked] = useState<Entry>();
  const choose = ([entry]: readonly Entry[]) => {
    setPicked(entry);
    BUS.trigger(events.customers.with_search_filter_options, filter, entry?.value ?? null);
  };
  const known = [...names, ...(picked ? [picked] : [])].find((entry) => isSame(entry.value, value));
  const chosen = isUnset(value) ? [] : [known ?? { label: String(value), value: String(value) }];
  return <SearchSelect label="State" entries={names} chosen={chosen} onSearch={search} onChoose={choose} />;
});

/** The states that match what is typed; before that the chosen one, whose name is not known yet. */
function useStateNames(chosen: unknown) {
  const [names, setNames] = useState<readonly Entry[]>([]);
  const sought = useRef('');
  const search = (typed: string) => {
    const text = String(handleCollations(typed) || (chosen ?? ''));
    sought.current = text;
    if (!text) return setNames([]);
    BUS.trigger(events.customers.getStateNames, text, (_, { options }) => {
      if (sought.current === text) setNames(options);
    });
  };
  useEffect(() => search(''), []);
  return { names, search };
}
