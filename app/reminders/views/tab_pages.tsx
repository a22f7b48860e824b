import { useCallback } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { trackEvent } from '../../lib/analytics';
import { classes } from '../../lib/views/classes';
import { Loader } from '../../lib/views/loader';
import { type Tab, Tabs } from '../../lib/views/tabs';
import type { ReminderCountsState, ReminderTabKey } from '../models/reminder_state';
import './reminders.css';
import { addressOf, TAB_KINDS, TABS } from './tab_kinds';
import { useTabSwipes } from './tab_swipes';

interface Props {
  tab: ReminderTabKey;
  counts: ReminderCountsState;
  /** In plan mode nothing is counted. */
  planning: boolean;
  loading: boolean;
  /** The elements that hold the lists. */
  pages: Readonly<Record<ReminderTabKey, HTMLElement>>;
}

/** The three lists side by side, turned by the tabs above them or by a swipe. */
export function TabPages({ tab, counts, planning, loading, pages }: Props) {
  const turnTo = (next: ReminderTabKey | undefined) => {
    if (next) BUS.trigger(events.ui.route, addressOf(next, 'index', planning));
  };
  const place = TABS.indexOf(tab);
  const { page, strip, moving } = useTabSwipes({
    hasLeft: place > 0,
    hasRight: place < TABS.length - 1,
    turnLeft: () => turnTo(TABS[place - 1]),
    turnRight: () => turnTo(TABS[place + 1]),
  });
  const tabs = TABS.map(
    (id): Tab<ReminderTabKey> => ({
      id,
      label: TAB_KINDS[id].label,
      count: planning ? undefined : counts[id] || undefined,
    }),
  );
  const select = (id: ReminderTabKey) => {
    trackEvent('reminders', `${id}/index`);
    turnTo(id);
  };
  return (
    <main class="page fill" {...page}>
      <Tabs tabs={tabs} active={tab} onSelect={select} />
      <div class={classes('tab-strip', moving && 'moving')} style={{ '--tab': place }} {...strip}>
        {TABS.map((id, index) => {
          const inSight = id === tab || (moving && Math.abs(index - place) === 1);
          return inSight && <Page key={id} place={index} element={pages[id]} />;
        })}
      </div>
      {loading && <Loader />}
    </main>
  );
}

interface PageProps {
  place: number;
  element: HTMLElement;
}

/** Puts the element into the page for as long as it is drawn. */
function Page({ place, element }: PageProps) {
  const hold = useCallback((slot: HTMLElement | null) => slot?.append(element), [element]);
  return <div class="tab-page" style={{ '--place': place }} ref={hold} />;
}
