/*
 * Shows one of three lists, told apart by purpose: the plan being made, the submitted plan or
 * colleagues' requests. When it is mounted, when the day changes and on retry it triggers the load
 * event of that list, and the answer comes back through the details prop, from which the rows are
 * drawn. A day picked in the panel goes out as an event too, so the component keeps no slots of
 * its own.
 */
import { useLayoutEffect, useRef } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { useMenuSwipe } from '../../../lib/sidebar/menu_swipe';
import { useFilterPanel } from '../../../lib/views/filter_panel';
import { useKeptPlace } from '../../../lib/views/kept_place';
import { Loader } from '../../../lib/views/loader';
import { useMenusClosedWith } from '../../../lib/views/open_menu';
import { useBusEvent } from '../../../lib/views/use_bus_event';
import type { TomorrowPlanState } from '../../models/tomorrow_plan';
import { RowsNote } from '../rows_note';
import { DateSelection } from './date_selection';
import { NothingPlanned } from './nothing_planned';
import { PlanDashboard } from './plan_dashboard';
import { DateButton, PlannedTotal } from './plan_day';
import { SlotRow } from './slot_row';

/** Which list it is; the plan that is being made, when nothing is said. */
export type PlanPurpose = 'submitted_plan' | 'joint_activity';

interface Props {
  details: TomorrowPlanState;
  purpose?: PlanPurpose;
}

const { tomorrowPlan } = events;
const NOT_LOADED = 'Could not load the plan. Check the network and try again.';
/**
 * The plan being made has no entry here and is loaded by init instead.
 */
const LOADED_BY = { submitted_plan: tomorrowPlan.viewPlan, joint_activity: tomorrowPlan.jointActivities };

/** The slots of a day, or the requests of colleagues. */
export function PlanContainer({ details: { tasks, activity, form }, purpose }: Props) {
  const reload = purpose ? LOADED_BY[purpose] : tomorrowPlan.init;
  const load = () => BUS.trigger(reload);
  // Nothing must be said to be missing before it was asked for.
  useLayoutEffect(load, []);
  useBusEvent(events.models.day_changed, load);
  const { isOpen, close, panel, button } = useFilterPanel();
  const swipes = useMenuSwipe();

  const isSubmitted = purpose === 'submitted_plan';
  // Requests may fall on different days, so they get no dashboard, no total and no button that
  // opens the date panel.
  const hasDay = purpose !== 'joint_activity';
  // Requests are kept beside the plan being made, so their day and loading state are read from
  // tasks as well.
  const plan = isSubmitted ? activity : tasks;
  const rows = hasDay ? plan.slots : tasks.jointNotifications;
  useMenusClosedWith(rows);
  const block = useRef<HTMLDivElement>(null);
  useKeptPlace(block, { reload, question: plan.planDate ?? '' });

  // Reached from the two lists with a day, as the requests have no button to open the panel. That
  // is why anything but the submitted plan can be sent as null, which stands for the plan being
  // made.
  const dateChanged = (date: string) => {
    close();
    BUS.trigger(tomorrowPlan.dateSelection, isSubmitted ? purpose : null, date);
  };
  return (
    <main class="page fill" {...swipes}>
      {(hasDay || plan.planDate) && (
        <section class="block">
          {hasDay && (
            <PlanDashboard
              plan={plan}
              isSubmitted={isSubmitted}
              requests={isSubmitted ? 0 : tasks.jointNotificationsCount}
            />
          )}
          <div class="row-split">
            {hasDay && <PlannedTotal slots={rows} />}
            {/* Colleagues' requests aren't those of one day. */}
            <DateButton planDate={plan.planDate} {...(hasDay && button)} />
          </div>
        </section>
      )}
      <div class="infinite-scroll" ref={block}>
        <DateSelection planDate={plan.planDate} isOpen={isOpen} panel={panel} dateChanged={dateChanged} />
        <ul>
          {rows.map((slot) => (
            <SlotRow key={slot.id} slot={slot} purpose={purpose} />
          ))}
        </ul>
        <RowsNote
          list={plan}
          isEmpty={rows.length === 0}
          message={hasDay ? NOT_LOADED : undefined}
          retry={load}
          early={purpose !== undefined}
        >
          <NothingPlanned purpose={purpose} />
        </RowsNote>
      </div>
      {(plan.loading || form.loading) && <Loader />}
    </main>
  );
}
