import { useEffect, useRef, useState } from 'preact/hooks';
import type { OptionsCallback } from '../types';
import { useChosenEntries } from './chosen_entries';
import { type Entry, SearchSelect } from './search_select';
import { fieldText } from './typed_input';

interface Props {
  label: string;
  value: string | null | undefined;
  /** Finds the entries for a text: the typed one, or the chosen value while nothing is typed. */
  lookUp: (text: string, answer: OptionsCallback) => void;
  /** Hears of the new value; null when the choice was cleared. */
  onChoose: (value: string | null) => void;
  /** A typed text counts as well, when the list is left without a choice. */
  freeText?: boolean;
  disabled?: boolean;
  'aria-invalid'?: boolean;
  'aria-describedby'?: string;
}

/**
 * A select whose entries are looked up as the user types:
 *
 *     <LookupSelect
 *       label="Street"
 *       value={street}
 *       lookUp={(text, answer) => BUS.trigger(events.new_lead.address.searchStreet, text, pincode, location, answer)}
 *       onChoose={(street) => save('addr_street', street)}
 *       freeText
 *     />
 */
export function LookupSelect({ value, lookUp, onChoose, freeText, ...select }: Props) {
  const { entries, loading, search } = useLookup(fieldText(value), lookUp);
  return (
    <SearchSelect<Entry>
      {...select}
      entries={entries}
      chosen={useChosenEntries(value, entries)}
      loading={loading}
      onFocus={() => search('')}
      onSearch={search}
      onChoose={([entry]) => onChoose(entry?.value ?? null)}
      onFreeText={freeText ? onChoose : undefined}
    />
  );
}

/** Milliseconds without a further letter after which what is typed is looked up. */
const TYPING_PAUSE = 200;

const NOTHING: { entries: readonly Entry[]; loading: boolean } = { entries: [], loading: false };

function useLookup(value: string, lookUp: Props['lookUp']) {
  const [found, setFound] = useState(NOTHING);
  const latest = useRef(lookUp);
  latest.current = lookUp;
  /** The newest question; the answer to any other is late. */
  const asked = useRef<ReturnType<typeof setTimeout>>(undefined);

  const search = (typed: string) => {
    clearTimeout(asked.current);
    const text = typed || value;
    if (!text) {
      asked.current = undefined;
      return setFound(NOTHING);
    }
    setFound(({ entries }) => ({ entries, loading: true }));
    const question = setTimeout(() => {
      latest.current(text, (_, { options }) => {
        if (asked.current === question) setFound({ entries: options, loading: false });
      });
    }, TYPING_PAUSE);
    asked.current = question;
  };
  useEffect(() => {
    search('');
    return () => clearTimeout(asked.current);
  }, []);
  return { ...found, search };
}
