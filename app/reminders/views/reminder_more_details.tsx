import { SquarePen, Zap } from 'lucide-preact';
import type { EventName } from '../../context/bus';
import { UserAuthorization } from '../../lib/user_authorization';
import { decodeHTMLEntity } from '../../lib/util';
import { CustomerContactMoreDetails } from '../../lib/views/customer_contact_more_details';
import { MoreDetails, type SheetAction } from '../../lib/views/more_details';
import type { ReminderRow, ReminderTabKey } from '../models/reminder_state';
import { CUSTOMER_ACTIONS } from './reminder_actions';
import { descriptionOf } from './tab_kinds';

interface Props {
  /** The row that the sheet is about, as `useMoreDetails` keeps it. */
  data: ReminderRow | null;
  /** The feature that the user needs the right for to take action. */
  tab: ReminderTabKey | 'approvals';
  eventRoot: { readonly list: EventName };
  /** The list, to which the forms that open from here lead back. */
  indexRoute: string;
  closeHandler: () => void;
  takeAction: () => void;
  takeAdhocAction: () => void;
  accountsLoading?: boolean;
}

/** The sheet about one reminder or approval: what it is, whom to call, and what can be done. */
export function ReminderMoreDetails(props: Props) {
  const { data, closeHandler, accountsLoading } = props;
  if (!data) return null;
  const { cust_id, cust_name, more_info, customer_contacts } = data;
  return (
    <MoreDetails
      title={`${cust_id} - ${cust_name}`}
      actions={allowedActions(data, props)}
      closeHandler={closeHandler}
      loading={accountsLoading}
    >
      <p>{descriptionOf(data)}</p>
      {more_info && <p>Description: {decodeHTMLEntity(more_info)}</p>}
      {Boolean(customer_contacts?.length) && <h3 class="caption">Contacts</h3>}
      <CustomerContactMoreDetails customerContacts={customer_contacts} custId={cust_id} />
    </MoreDetails>
  );
}

function allowedActions(reminder: ReminderRow, props: Props): SheetAction[] {
  const record = { ...reminder, origin: props.indexRoute };
  const actions = [
    { feature: props.tab, icon: SquarePen, text: 'Take Action', action: props.takeAction },
    { feature: 'adhoc_action', icon: Zap, text: 'Adhoc Action', action: props.takeAdhocAction },
    ...CUSTOMER_ACTIONS.map(({ open, ...offer }) => ({
      ...offer,
      action: () => open(record, props.eventRoot.list),
    })),
  ];
  return actions.filter((offer) => {
    const access = 'access' in offer ? offer.access : undefined;
    return UserAuthorization.authorized(offer.feature, access ?? 'write');
  });
}
