/*
 * Lets the user search for a customer and passes the choice up through `onChange`; the chosen
 * customer itself is held by the caller. The typed text goes to `useCustomerSearch`, which waits
 * for a pause, asks the server and turns the records into entries. Each new letter first drops the
 * waiting timer and any answer still to come, so that an older search cannot overwrite a newer
 * one.
 */
import { useEffect, useMemo, useRef, useState } from 'preact/hooks';
import { userBus } from '../../context/present_user';
import { isDropped } from '../../lib/outcome';
import { type Entry, SearchSelect } from '../../lib/state_machine/views/search_select';
import { handleCollations, recordsIn } from '../../lib/values';
import { Deferrable, OnBus } from '../../mixins/deferrable';
import type { VideoSharingState } from '../models/video_sharing';

interface FoundCustomer {
  readonly cust_id: string;
  readonly cust_name?: string | null;
  readonly cust_location?: string | null;
}

const SHORTEST_TERM = 5;
/** Milliseconds after the last letter at which the search begins. */
const TYPING_PAUSE = 750;

class CustomerSearch extends Deferrable(OnBus) {
  override readonly path = '/vantro/customer_search.php';
}

interface Props {
  value: VideoSharingState['chosenCustomer'];
  /** Null when the choice was cleared. */
  onChange: (id: string | null, name?: string) => void;
}

/** Finds a customer by a part of the name. */
export function ShareCustomerSelect({ value, onChange }: Props) {
  const { found, loading, search } = useCustomerSearch();
  return (
    <SearchSelect<Entry>
      label="choose customer"
      entries={found}
      chosen={value ? [{ value: value.id, label: value.name }] : []}
      loading={loading}
      minChar={SHORTEST_TERM}
      onSearch={search}
      onChoose={([customer]) => onChange(customer?.value ?? null, customer?.label)}
    />
  );
}

const NOTHING: { found: readonly Entry[]; loading: boolean } = { found: [], loading: false };

function useCustomerSearch() {
  const [state, setState] = useState(NOTHING);
  // Kept for as long as the component lives, because `dropAnswers` has to reach requests made
  // through this same object.
  const customers = useMemo(() => new CustomerSearch(userBus()), []);
  const typing = useRef<ReturnType<typeof setTimeout>>(undefined);

  /** Drops what is asked or about to be. */
  const stop = () => {
    clearTimeout(typing.current);
    customers.dropAnswers();
  };
  const find = async (text: string) => {
    const query = { search_text: text, purpose: 'customer_name', mycorvane: 'registered' };
    const answer = await customers.get<{ customer_list?: unknown } | null>(query);
    // A dropped answer leaves the state alone, as a later search or the end of the component has
    // taken over. A failed one empties the list and ends the loading.
    if (!isDropped(answer)) setState({ found: answer.ok ? entriesIn(answer.value) : [], loading: false });
  };
  const search = (typed: string) => {
    // Comes before the length check: going from five letters to four must also cancel the search
    // for the five.
    stop();
    const text = String(handleCollations(typed));
    if (text.length < SHORTEST_TERM) return setState(NOTHING);
    // Keeps the earlier entries in view until the new ones arrive.
    setState(({ found }) => ({ found, loading: true }));
    typing.current = setTimeout(find, TYPING_PAUSE, text);
  };
  // Returns `stop` as the cleanup, so no timer fires after the component has gone.
  useEffect(() => stop, []);
  return { ...state, search };
}

/**
 * A customer without a location is labelled by the name alone, with no trailing comma.
 */
const entriesIn = (answer: { customer_list?: unknown } | null): Entry[] =>
  recordsIn<FoundCustomer>(answer?.customer_list).map(({ cust_id, cust_name, cust_location }) => ({
    value: cust_id,
    label: [cust_name, cust_location].filter(Boolean).join(', '),
  }));
