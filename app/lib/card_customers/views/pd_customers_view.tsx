import { User } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useCallback, useEffect } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { CardCustomer } from '../../../context/events/pd_activities';
import { openActivity } from '../../customers/views/hand_over';
import { MoreActions } from '../../customers/views/more_actions';
import { isSameId } from '../../forms/choices';
import { useMenuSwipe } from '../../sidebar/menu_swipe';
import { UserAuthorization } from '../../user_authorization';
import type { SheetAction } from '../../views/more_details';
import { RowList } from '../../views/row_list';
import { useRowSheet } from '../../views/row_sheet';
import { TakeAction } from '../../views/take_action';
import type { CardCustomersState } from '../card_customers_state';
import type { Dashboard } from '../dashboard';
import { CardCustomerRow } from './card_customer_row';

/** The card, and the kind of activity, that trainings to be held have. */
const TRAININGS = '4';

/** Some customers come without an id of their row. */
const keyOf = ({ id, cust_id }: CardCustomer) => id ?? cust_id;

interface Props {
  dashboard: Dashboard;
  list: CardCustomersState['expel'];
  /** That of the route. */
  subAction: string | undefined;
  accountsLoading: boolean;
}

/** The customers behind a card, with the sheet over them. */
export const PDCustomersView = memo(({ dashboard, list, subAction, accountsLoading }: Props) => {
  const { page, baseRoute, eventRoot } = dashboard;
  const { customers, data: card } = list;
  const listRoute = `${baseRoute}/index`;
  const sheet = useRowSheet({ list, rows: customers, listRoute, subAction, keyOf });
  useEffect(() => {
    if (!eventRoot.updateSearchTerm) BUS.trigger(eventRoot.list);
  }, []);
  const showHistory = useCallback(
    (customer: CardCustomer) => {
      BUS.trigger(events.ui.route, `${baseRoute}/show`);
      BUS.trigger(eventRoot.detail, customer);
    },
    [baseRoute, eventRoot],
  );

  const isDelivery = page === 'pd_activities';
  const isTraining = Boolean(card && 'id' in card && isSameId(card.id, TRAININGS));
  return (
    <>
      <main class="page fill" {...useMenuSwipe()}>
        <RowList
          list={list}
          rows={customers}
          nextPage={eventRoot.listMore}
          reload={eventRoot.list}
          icon={User}
          empty="No Customers yet!"
        >
          {(customer) => (
            <CardCustomerRow
              key={keyOf(customer)}
              customer={customer}
              page={page}
              showMore={sheet.open}
              showHistory={showHistory}
            />
          )}
        </RowList>
      </main>
      <MoreActions
        data={sheet.row}
        closeHandler={sheet.close}
        indexRoute={`${listRoute}/showMore`}
        replayEvent={eventRoot.flushCache}
        page={page}
        otherMenu={isDelivery && sheet.row ? takeAction(sheet.row) : undefined}
        rescheduleTrainingAccess={isTraining || isSameId(sheet.row?.purpose, TRAININGS)}
        couponExtension={isTraining && isDelivery}
        accountsLoading={accountsLoading}
      />
    </>
  );
});

const takeAction = (customer: CardCustomer): SheetAction => ({
  icon: TakeAction,
  text: 'Take Action',
  action: () => openActivity(customer),
  hidden: !UserAuthorization.authorized('pd_activities', 'write'),
});
