/*
 * Draws a pair of figures for each kind of reminder, and turns a click on one into two bus events:
 * the first says which reminders are meant, the second opens their page. Until the day of the
 * counts is known, the labels stand alone without figures.
 */
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { ReminderTabKey } from '../../../lib/customers/reminder_records';
import { Counter } from '../../../lib/views/figures';
import { COUNTERS, type DayPlanState } from '../../models/plan_records';

interface Props {
  plan: DayPlanState;
  /** It is the plan that is being worked through. */
  isSubmitted: boolean;
}

/** The reminders of the day and those that have been waiting, each leading to where they can be planned. */
export function ReminderCounters({ plan, isSubmitted }: Props) {
  const { countedDay: day, counts } = plan;
  return (
    <div class="counters">
      {COUNTERS.map(({ tab, label }) =>
        day !== null ? (
          <Counter
            key={tab}
            label={label}
            counts={[
              {
                label: isSubmitted ? 'Today' : 'Tmrw',
                value: counts[tab].due,
                // A count of 0 leads nowhere, here and for the total.
                onClick: () => counts[tab].due && showDue(day, tab, isSubmitted),
              },
              {
                label: 'Total',
                value: counts[tab].pending,
                onClick: () => counts[tab].pending && showPending(day, tab, isSubmitted),
              },
            ]}
          />
        ) : (
          <section key={tab} class="counter">
            <p class="counter-done" />
            <h2 class="counter-label">{label}</h2>
          </section>
        ),
      )}
    </div>
  );
}

/**
 * The filter is set before the page opens. Both plans lead to the same address, so just 'today' or
 * 'plan' tells them apart.
 */
function showDue(date: string, tab: ReminderTabKey, isSubmitted: boolean): void {
  BUS.trigger(events.reminders.updateDateFilter, date, isSubmitted ? 'today' : 'plan');
  BUS.trigger(events.ui.route, `/tomorrow_reminders/${tab}/index`);
}

/**
 * Here the address itself differs: today_plan for the submitted plan, tomorrow_plan for the other.
 */
function showPending(date: string, tab: ReminderTabKey, isSubmitted: boolean): void {
  BUS.trigger(events.tomorrowPlan.getPendingReminders, date, tab);
  BUS.trigger(events.ui.route, `/${isSubmitted ? 'today' : 'tomorrow'}_plan/pending_reminders`);
}
