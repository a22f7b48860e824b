/*
 * Lets the user search for an employee and, after a confirmation, act as that one. Typed text
 * narrows the options at once and starts a search on the server after a pause; new options then
 * arrive through the props. The switch itself is left to the login events, and while isSwitching
 * is true a loader takes the place of the search box.
 */
import { useEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { handleCollations } from '../../lib/app_defaults';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { type Entry, SearchSelect } from '../../lib/state_machine/views/search_select';
import { Loader } from '../../lib/views/loader';
import { MissingLists } from '../../lib/views/missing_lists';
import type { ImpersonationsState } from '../models/impersonations';

/** Milliseconds without typing after which the employees are searched. */
const QUIET_TIME = 200;

interface Props {
  impersonations: ImpersonationsState;
  /** The next user is on the way, or that one's lists are. */
  isSwitching: boolean;
}

export function SwitchUser({ impersonations, isSwitching }: Props) {
  const { options, loading } = impersonations;
  const [searched, search] = useEmployeeSearch();
  // The options may still be those of an earlier text. With "Kavya Nair" and "Kaveri Rao" found
  // for "kav", typing "kavy" leaves only the first, before the server has answered.
  const found = options.filter(({ label }) => label.toLowerCase().includes(searched.toLowerCase()));
  return (
    <main class="page cards" {...useMenuSwipe()}>
      {isSwitching ? (
        <Loader />
      ) : (
        <SearchSelect
          label="User to switch to..."
          entries={found}
          chosen={NOBODY}
          loading={loading}
          onSearch={search}
          onChoose={([employee]) => employee && confirmSwitch(employee)}
        />
      )}
      <MissingLists />
    </main>
  );
}

const NOBODY: readonly Entry[] = [];

/** The text as the server can match it, and what takes a newly typed one. */
function useEmployeeSearch() {
  const [text, setText] = useState('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // A search that is still waiting is called off when the page goes.
  useEffect(() => () => clearTimeout(timer.current), []);

  const search = (typed: string) => {
    const term = handleCollations(typed);
    setText(term);
    // Each change of the text starts the wait anew, so fast typing leads to one request, with the
    // last text.
    clearTimeout(timer.current);
    timer.current = setTimeout(() => BUS.trigger(events.login.impersonations, term), QUIET_TIME);
  };
  return [text, search] as const;
}

/**
 * The switch waits in the callback that goes with ui.confirm, and an entry whose value is null
 * leads to none.
 */
function confirmSwitch({ label, value }: Entry): void {
  BUS.trigger(
    events.ui.confirm,
    `You wish to switch to user ${label}? You will not be able to perform write operations as a different user. Switch back to yourself if you want to do the same!`,
    'Switch User',
    () => value !== null && BUS.trigger(events.login.impersonate, value),
  );
}
