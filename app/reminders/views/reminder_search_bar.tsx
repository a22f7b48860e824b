import { RefreshCw, Search, SearchX } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { searchDebounceInterval } from '../../lib/app_defaults';
import { BackIcon, BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';
import { SearchBox } from '../../lib/views/search_box';
import type { RouteOptions } from '../../routes';
import type { PagePurpose, ReminderTabKey } from '../models/reminder_state';

interface Props {
  /** Whose list is searched and loaded again. */
  tab: ReminderTabKey | 'approvals';
  title: string;
  searchTerm: string;
  routingOpts: RouteOptions;
  /** What the reminders were opened for. */
  purpose?: PagePurpose | null;
}

/** The title of the reminders or approvals, which turns into a search box. It stands in the page's bar. */
export const ReminderSearchBar = memo(({ tab, title, searchTerm, routingOpts, purpose }: Props) => {
  const eventRoot = tab === 'approvals' ? events.approvals : events.reminders[tab];
  const { isOpen, open, close, change } = useSearch((term) => BUS.trigger(eventRoot.search, term));
  const refresh = <BarIcon label="Refresh" icon={RefreshCw} onClick={() => BUS.trigger(eventRoot.list)} />;

  if (routingOpts.action !== 'index') return <BarTitle>{title}</BarTitle>;
  if (isOpen || searchTerm) {
    return (
      <>
        <SearchBox label={`Search ${title}`} searchTerm={searchTerm} onSearch={change} focused={isOpen} />
        <BarIcon label="Close search" icon={SearchX} onClick={close} />
        {refresh}
      </>
    );
  }
  return (
    <>
      {routingOpts.purpose === 'plan' && <BackIcon onClick={() => backToPlan(purpose)} />}
      <BarTitle onClick={open}>{title}</BarTitle>
      <BarIcon label="Search" icon={Search} onClick={open} />
      {refresh}
    </>
  );
});

/** Whether the search box is open although it is empty. */
function useSearch(search: (term: string) => void) {
  const [isOpen, setOpen] = useState(false);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pause.current), []);

  const change = (term: string) => {
    clearTimeout(pause.current);
    setOpen(true);
    // Emptied, it closes when the whole list is back. Until then another text may follow.
    if (!term) pause.current = setTimeout(() => setOpen(false), searchDebounceInterval);
    search(term);
  };
  const close = () => {
    clearTimeout(pause.current);
    setOpen(false);
    search('');
  };
  return { isOpen, open: () => setOpen(true), close, change };
}

function backToPlan(purpose: Props['purpose']): void {
  BUS.trigger(events.reminders.updateDateFilter, null, 'plan');
  BUS.trigger(events.ui.route, purpose === 'today' ? '/tomorrow_plan/submitted_plan' : '/tomorrow_plan/home');
}
