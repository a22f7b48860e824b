/*
 * Lists the customers behind a card and offers a sheet of actions for each. Once mounted, it asks
 * for the rows over the bus, and they arrive through the list prop. A tap on a row either opens
 * the sheet or moves to the history, and the page and card decide which actions the sheet has.
 */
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
import { TakeAction } from '../../views/take_action';
import type { CardCustomersState } from '../card_customers_state';
import type { Dashboard } from '../dashboard';
import { CardCustomerRow } from './card_customer_row';

/** The card, and the kind of activity, that trainings to be held have. */
const TRAININGS = '4';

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
  // Only data is read here. A card kept as selectedCard leaves this empty and so never counts as
  // the trainings card.
  const { data: card } = list;
  const listRoute = `${baseRoute}/index`;
  // Runs once for each mount, so the card must be in the state by then: without one, the list's
  // fetch returns without asking. Where there is a search, its first, empty term loads the rows,
  // and asking here too would load them twice.
  useEffect(() => {
    if (!eventRoot.updateSearchTerm) BUS.trigger(eventRoot.list);
  }, []);
  // Stays the same function between drawings, since a new one would redraw each memoised row.
  const showHistory = useCallback(
    (customer: CardCustomer) => {
      BUS.trigger(events.ui.route, `${baseRoute}/show`);
      // The route only changes the page. This stores the customer and starts loading the history.
      BUS.trigger(eventRoot.detail, customer);
    },
    [baseRoute, eventRoot],
  );

  const isDelivery = page === 'pd_activities';
  // Rescheduling needs either this or a customer whose own purpose is '4'. Extending a coupon
  // needs this and the pd_activities page, whatever the customer's purpose.
  const isTraining = Boolean(card && 'id' in card && isSameId(card.id, TRAININGS));
  return (
    <main class="page fill" {...useMenuSwipe()}>
      <RowList
        list={list}
        rows={list.customers}
        nextPage={eventRoot.listMore}
        reload={eventRoot.list}
        icon={User}
        empty="No Customers yet!"
        sheet={{
          route: listRoute,
          subAction,
          draw: (customer, close) => (
            <MoreActions
              data={customer}
              closeHandler={close}
              indexRoute={`${listRoute}/showMore`}
              replayEvent={eventRoot.flushCache}
              page={page}
              otherMenu={isDelivery ? takeAction(customer) : undefined}
              rescheduleTrainingAccess={isTraining || isSameId(customer.purpose, TRAININGS)}
              couponExtension={isTraining && isDelivery}
              accountsLoading={accountsLoading}
            />
          ),
        }}
      >
        {(customer, open) => (
          <CardCustomerRow
            // Some customers come without an id of their row.
            key={customer.id ?? customer.cust_id}
            customer={customer}
            page={page}
            showMore={open}
            showHistory={showHistory}
          />
        )}
      </RowList>
    </main>
  );
});

/**
 * Made anew whenever the sheet is drawn, so the write permission is looked up each time.
 */
const takeAction = (customer: CardCustomer): SheetAction => ({
  icon: TakeAction,
  text: 'Take Action',
  action: () => openActivity(customer),
  hidden: !UserAuthorization.authorized('pd_activities', 'write'),
});
