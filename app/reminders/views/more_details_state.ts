import { useCallback, useState } from 'preact/hooks';
import { BUS, type EventName } from '../../context/bus';
import { events } from '../../context/events';
import type { ReminderRow } from '../../lib/customers/reminder_records';
import { router } from '../../routes';

/** The events by which a list hands a reminder or an approval to its take-action form. */
export interface TakeActionEvents {
  readonly bypass_to_take_action: EventName<[reminder: ReminderRow]>;
  readonly init_take_action: EventName<[id: string, approvalType?: string, custId?: string]>;
}

interface Routes {
  /** The list, to which every form that the sheet opens leads back. */
  indexRoute: string;
  actionRoute: string;
  /** The list with the sheet over it. */
  showMoreRoute: string;
}

const goTo = (route: string) => BUS.trigger(events.ui.route, route);

/** What a list needs for its sheet: the row that it is about, and what opens, closes and leaves it. */
export function useMoreDetails(
  { indexRoute, actionRoute, showMoreRoute }: Routes,
  eventRoot: TakeActionEvents,
) {
  const [item, setItem] = useState<ReminderRow | null>(null);
  /** The same for each drawing, so that the rows needn't be drawn again. */
  const showMoreDetail = useCallback(
    (row: ReminderRow) => {
      setItem(row);
      goTo(showMoreRoute);
    },
    [showMoreRoute],
  );

  const takeActionOn = (reminder: ReminderRow) => {
    const { id, approval_type, cust_id } = reminder;
    BUS.trigger(eventRoot.bypass_to_take_action, { ...reminder, origin: indexRoute });
    if (approval_type) BUS.trigger(eventRoot.init_take_action, id, approval_type, cust_id);
    else BUS.trigger(eventRoot.init_take_action, id);
    goTo(actionRoute);
  };

  return {
    item,
    showMoreDetail,
    /** The list is the page before, and coming back to it leaves no closed sheet in the history. */
    hideMoreDetail: () => history.back(),
    takeAction() {
      if (item?.approval_type === 'quotation_approval') approveQuotation(item);
      else if (item) takeActionOn(item);
    },
  };
}

function approveQuotation(approval: ReminderRow): void {
  const origin = `/${router.getRoute().join('/')}`;
  BUS.trigger(events.quotations.initTakeAction, { ...approval, origin }, 'approval');
  goTo('/quotations/action');
}
