/*
 * Lays the lists side by side under their tabs and turns between them by tap or swipe. Either way
 * only a route event goes out; the current tab isn't kept here but comes back as a prop once the
 * route has changed. The page elements have no content of their own here: each is handed to its
 * `KeptPage` through `ref`.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { trackEvent } from '../../lib/analytics';
import type { ReminderTabKey } from '../../lib/customers/reminder_records';
import { classes } from '../../lib/views/classes';
import { type Tab, Tabs } from '../../lib/views/tabs';
import type { ReminderCountsState } from '../models/reminder_state';
import type { KeptPage } from './kept_page';
import './reminders.css';
import { addressOf, TAB_KINDS, TABS } from './tab_kinds';
import { useTabSwipes } from './tab_swipes';

interface Props {
  tab: ReminderTabKey;
  counts: ReminderCountsState;
  /** In plan mode nothing is counted. */
  planning: boolean;
  /** What the lists are drawn into. */
  pages: Readonly<Record<ReminderTabKey, KeptPage>>;
}

/** The three lists side by side, turned by the tabs above them or by a swipe. */
export function TabPages({ tab, counts, planning, pages }: Props) {
  // A step past either end gives undefined, as `TABS[-1]` does from the first tab, and is ignored.
  const turnTo = (next: ReminderTabKey | undefined) => {
    if (next) BUS.trigger(events.ui.route, addressOf(next, 'index', planning));
  };
  // Counts from 0, so followups is 1. The styles get it as `--tab`, next to each page's own
  // `--place`.
  const place = TABS.indexOf(tab);
  const { page, strip, moving } = useTabSwipes({
    hasLeft: place > 0,
    hasRight: place < TABS.length - 1,
    turnLeft: () => turnTo(TABS[place - 1]),
    turnRight: () => turnTo(TABS[place + 1]),
  });
  // A count of 0 is turned into undefined, so it is passed on as no count at all.
  const tabs = TABS.map(
    (id): Tab<ReminderTabKey> => ({
      id,
      label: TAB_KINDS[id].label,
      count: planning ? undefined : counts[id] || undefined,
    }),
  );
  // Tracking sits here and not in `turnTo`, so taps are recorded as events and swipes aren't.
  const select = (id: ReminderTabKey) => {
    trackEvent('reminders', `${id}/index`);
    turnTo(id);
  };
  return (
    <main class="page fill" {...page}>
      <Tabs tabs={tabs} active={tab} onSelect={select} />
      <div class={classes('tab-strip', moving && 'moving')} style={{ '--tab': place }} {...strip}>
        {TABS.map((id, index) => {
          // At rest only the current page is mounted. During a swipe its direct neighbours join
          // it: from appointments (0) that adds followups (1), but not supports (2).
          const inSight = id === tab || (moving && Math.abs(index - place) === 1);
          return (
            inSight && <div key={id} class="tab-page" style={{ '--place': index }} ref={pages[id].hold} />
          );
        })}
      </div>
    </main>
  );
}
