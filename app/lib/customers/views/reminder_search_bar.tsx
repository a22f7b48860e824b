import { RefreshCw } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { RouteOptions } from '../../../routes';
import { searchDebounceInterval } from '../../app_defaults';
import { BackIcon, BarTitle } from '../../views/bar';
import { BarIcon } from '../../views/bar_icon';
import { SearchTitle } from '../../views/search_title';
import type { PagePurpose, ReminderTabKey } from '../reminder_records';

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
  const box = useSearchBox(searchTerm, (term) => BUS.trigger(eventRoot.search, term));
  if (routingOpts.action !== 'index') return <BarTitle>{title}</BarTitle>;
  return (
    <>
      {routingOpts.purpose === 'plan' && !box.isOpen && <BackIcon onClick={() => backToPlan(purpose)} />}
      <SearchTitle title={title} {...box} />
      <BarIcon label="Refresh" icon={RefreshCw} onClick={() => BUS.trigger(eventRoot.list)} />
    </>
  );
});

/** The search box, which is open while there is a term, or since the user has opened it. */
function useSearchBox(searchTerm: string, search: (term: string) => void) {
  const [wasOpened, setOpened] = useState(false);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pause.current), []);

  return {
    searchTerm,
    isOpen: wasOpened || Boolean(searchTerm),
    focused: wasOpened,
    open: () => setOpened(true),
    close() {
      clearTimeout(pause.current);
      setOpened(false);
      search('');
    },
    search(term: string) {
      clearTimeout(pause.current);
      setOpened(true);
      // Emptied, it closes when the whole list is back. Until then another text may follow.
      if (!term) pause.current = setTimeout(() => setOpened(false), searchDebounceInterval);
      search(term);
    },
  };
}

function backToPlan(purpose: Props['purpose']): void {
  BUS.trigger(events.reminders.updateDateFilter, null, 'plan');
  const plan = purpose === 'today' ? '/tomorrow_plan/submitted_plan' : '/tomorrow_plan/home';
  BUS.trigger(events.ui.route, plan, true);
}
