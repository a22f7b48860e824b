import type { EventName } from '../../../context/bus';
import { TakeAction } from '../../views/take_action';
import type { ReminderRow, ReminderTabKey } from '../reminder_records';
import { actionsOf, firstOffers, lastOffers, may } from './customer_offers';
import { CustomerSheet } from './customer_sheet';
import { type TakeActionEvents, takeAction } from './hand_over';

interface Props {
  /** The row that the sheet is about. */
  data: ReminderRow;
  /** The feature that the user needs the right for to take action. */
  tab: ReminderTabKey | 'approvals';
  /** That of the list, which is also loaded again once a customer was edited. */
  eventRoot: TakeActionEvents & { readonly list: EventName };
  /** The list, to which the forms that open from here lead back. */
  indexRoute: string;
  /** The form that takes action on the row. */
  actionRoute: string;
  closeHandler: () => void;
  accountsLoading?: boolean;
}

/** The sheet about one reminder or approval: what it is, whom to call, and what can be done. */
export function ReminderMoreDetails(props: Props) {
  const { data, tab, eventRoot, indexRoute, actionRoute, closeHandler, accountsLoading } = props;
  const wayBack = { origin: indexRoute };
  return (
    <CustomerSheet
      customer={data}
      actions={actionsOf([
        [may(tab), TakeAction, 'Take Action', () => takeAction(data, eventRoot, actionRoute, wayBack)],
        ...firstOffers(data, wayBack),
        ...lastOffers(data, wayBack, { ...wayBack, replayEvent: eventRoot.list }),
      ])}
      closeHandler={closeHandler}
      accountsLoading={accountsLoading}
    />
  );
}
