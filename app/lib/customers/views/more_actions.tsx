import { CalendarClock, SquareArrowOutUpRight, TicketPlus, UserCheck } from 'lucide-preact';
import type { CustomerSummary } from '../../../context/events/arguments';
import type { SheetAction } from '../../views/more_details';
import { firstOffers, lastOffers, may, offeredActionsOf } from './customer_offers';
import { CustomerSheet, type SheetCustomer } from './customer_sheet';
import { openActivity, requestQuarn } from './hand_over';

interface Host {
  /** The list, to which the forms that open from here lead back. */
  indexRoute: string;
  /** What the forms trigger after their success, so that the list comes up to date. */
  replayEvent?: string;
  page: 'customer_search' | 'pd_activities' | 'pipeline_summary' | 'outstanding_mgmt';
  couponExtension?: boolean;
  rescheduleTrainingAccess?: boolean;
  /** The list's own action, which comes before all others. */
  otherMenu?: SheetAction;
}

interface Props extends Host {
  /** The row that the user picked. */
  data: CustomerSummary & SheetCustomer;
  closeHandler: () => void;
  accountsLoading?: boolean;
}

/** The sheet that a list of customers opens over itself, with all that the user may do about one of them. */
export const MoreActions = ({ data, closeHandler, accountsLoading, ...host }: Props) => (
  <CustomerSheet
    customer={data}
    actions={actionsFor(data, host)}
    closeHandler={closeHandler}
    accountsLoading={accountsLoading}
  />
);

function actionsFor(customer: CustomerSummary, host: Host): SheetAction[] {
  const { indexRoute: origin, replayEvent, page, otherMenu } = host;
  const isSearch = page === 'customer_search';
  const isDelivery = page === 'pd_activities';
  const mayReschedule = may('reschedule_training') && isDelivery && host.rescheduleTrainingAccess;

  const wayBack = { origin, replayEvent };
  const deliver = (purpose: string, more = {}) => openActivity({ ...customer, purpose, ...more });

  const own = offeredActionsOf([
    ...firstOffers(customer, wayBack),
    [
      may('assign_pc') && (isDelivery || isSearch),
      UserCheck,
      'Assign PC',
      () => deliver('assign_to', { page }),
    ],
    [host.couponExtension, TicketPlus, 'Extend Coupon', () => deliver('coupon_extend_request')],
    [may('quarn_request') && isSearch, SquareArrowOutUpRight, 'QUARN Request', () => requestQuarn(customer)],
    [mayReschedule, CalendarClock, 'Reschedule', () => deliver('reschedule')],
    ...lastOffers(customer, wayBack),
  ]);
  return otherMenu ? [otherMenu, ...own] : own;
}
