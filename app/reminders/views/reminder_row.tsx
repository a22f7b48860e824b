import { Flame } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { formattedDate } from '../../lib/dates';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import { Mood } from '../../lib/views/mood';
import type { ReminderRow as Item, PagePurpose, ReminderTabKey } from '../models/reminder_state';
import { addressOf, TAB_KINDS } from './tab_kinds';

interface Props {
  tab: ReminderTabKey;
  item: Item;
  /** Opens the sheet with what can be done. */
  showMoreHandler: (item: Item) => void;
  /** In plan mode reminders are put into a plan. */
  planning: boolean;
  purpose: PagePurpose | null;
}

/** One reminder in its list. */
export const ReminderRow = memo(({ tab, item, showMoreHandler, planning, purpose }: Props) => {
  const { icon: Icon, lines } = TAB_KINDS[tab];
  const [firstLine, ...moreLines] = lines(item);
  const lastLine = moreLines.pop();
  const { cust_name: name, elapsed, hot_prospect } = item;
  return (
    <li class={classes('row', useArrival(), Boolean(hot_prospect) && 'hot')}>
      {tab === 'supports' && <Severity support={item} />}
      <button
        type="button"
        class={classes('row-icon', Boolean(elapsed) && 'late')}
        aria-label={`${elapsed ? 'Overdue. ' : ''}Actions for ${name}`}
        onClick={() => showMoreHandler(item)}
      >
        <Icon />
      </button>
      <button
        type="button"
        class="row-text"
        data-ga-category="reminders"
        data-ga-action={`/${tab}/detail`}
        onClick={() => showDetail(tab, item, planning)}
      >
        <span class="row-split">
          <span class="row-title caps">{name}</span>
          {Boolean(hot_prospect) && <Flame class="flame" role="img" aria-label="Hot prospect" />}
          {!planning && <time class="row-date">{formattedDate(TAB_KINDS[tab].due(item))}</time>}
        </span>
        <span class="row-line caps">{firstLine}</span>
        {moreLines.map((line, index) => (
          <span class="row-line" key={index}>
            {line}
          </span>
        ))}
        <span class="row-split">
          <span class="row-line">{lastLine}</span>
          <Mood customer={item} />
        </span>
      </button>
      {planning && (
        <button type="button" class="row-act tag approved" onClick={() => plan(tab, item, purpose)}>
          PLAN
        </button>
      )}
    </li>
  );
});

/** How urgent a support is, by colour and word. */
const Severity = ({ support: { priority, severity } }: { support: Item }) => (
  <span class={`strip p${priority}`}>{severity === 'Feature' ? 'Featr' : severity || 'Unkwn'}</span>
);

function showDetail(tab: ReminderTabKey, item: Item, planning: boolean): void {
  // Whatever is done from the detail leads back to the plan.
  const reminder = planning ? { ...item, origin: addressOf(tab, 'index', planning) } : item;
  BUS.trigger(events.reminders[tab].detail, item.id, reminder);
  BUS.trigger(events.ui.route, addressOf(tab, 'show', planning));
}

function plan(tab: ReminderTabKey, item: Item, purpose: PagePurpose | null): void {
  BUS.trigger(events.tomorrowPlan.updateReminder, item, purpose);
  BUS.trigger(events.ui.route, `${tab}/tomorrow_plan/action`);
}
