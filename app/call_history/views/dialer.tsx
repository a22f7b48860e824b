import { useEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { SearchType } from '../../context/events/call_history';
import { deviceStorage } from '../../lib/storage';
import { Loader } from '../../lib/views/loader';
import type { ContactSearchState } from '../models/contact_search';
import { DialerInput } from './dialer_input';
import { FoundContacts } from './found_contacts';
import { placeCall } from './place_call';

const { getContacts } = events.callHistory;

/** Holds the last number that was called from here, for the next restart, too. */
const LAST_NUMBER = 'last_cloud_call';

const SEARCH_TYPES: readonly [type: SearchType, label: string][] = [
  ['mobile', 'Mobile'],
  ['cust_name', 'Cust Name / Cust ID'],
];

/** Calls a number that is typed in, somebody who is found by it or by a name, or the last number again. */
export function Dialer({ contacts, loading }: ContactSearchState) {
  const [text, setText] = useState('');
  const [searchType, setSearchType] = useState<SearchType>('mobile');
  const [lastNumber, setLastNumber] = useState(() => deviceStorage.getItem(LAST_NUMBER));
  const input = useRef<HTMLInputElement>(null);
  const focus = () => input.current?.focus();
  const clear = () => {
    setText('');
    BUS.trigger(getContacts, '');
  };
  useEffect(clear, []);
  useEffect(focus, [searchType]);

  const call = (number: string, custId?: string) => {
    deviceStorage.setItem(LAST_NUMBER, number);
    setLastNumber(number);
    placeCall(number, custId);
    if (searchType === 'mobile') clear();
    focus();
  };
  return (
    <>
      <FoundContacts contacts={contacts} loading={loading} onCall={call} />
      <div class="foot fields">
        <div class="choices">
          {SEARCH_TYPES.map(([type, label]) => (
            <label class="choice" key={type}>
              <input
                class="tick"
                type="radio"
                name="search_type"
                checked={type === searchType}
                onChange={() => {
                  clear();
                  setSearchType(type);
                }}
              />
              {label}
            </label>
          ))}
        </div>
        <DialerInput
          key={searchType}
          isNumber={searchType === 'mobile'}
          text={text}
          input={input}
          onType={(typed) => {
            setText(typed);
            BUS.trigger(getContacts, typed, searchType);
          }}
          onCall={call}
          onClear={() => {
            clear();
            focus();
          }}
        />
        {lastNumber && (
          <button type="button" class="button plain" onClick={() => call(lastNumber)}>
            Redial: {lastNumber}
          </button>
        )}
      </div>
      {loading && <Loader />}
    </>
  );
}
