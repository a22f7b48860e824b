/*
 * Chooses by the route between the customers of a card and the history of one customer. Both
 * branches take their record from the dashboard's state through useRecordOfPage, with a callback
 * that sends a record to the dashboard over the bus. Without a record, a note with the way back to
 * the cards takes their place.
 */
import { User } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { BUS } from '../../../context/bus';
import type { RouteOptions } from '../../../routes';
import { ListHeader } from '../../views/list_header';
import { NoRecord } from '../../views/no_record';
import { useRecordOfPage } from '../../views/use_record_of_page';
import type { CardCustomersState } from '../card_customers_state';
import type { Dashboard } from '../dashboard';
import { CustomerDetail } from './customer_detail';
import { PDCustomersView } from './pd_customers_view';

interface Props<Card extends object> {
  dashboard: Dashboard<Card>;
  list: CardCustomersState<Card>['expel'];
  /** The bar over a card's list. */
  header: ComponentChildren;
  /**
   * Only 'index' leads to the list. Any other action gives the history, so isBehindCard should be
   * asked before this screen is drawn.
   */
  options: RouteOptions;
  accountsLoading: boolean;
}

/** Whether the route asks for what is behind a card, and not for the cards. */
export const isBehindCard = ({ action }: RouteOptions): boolean => action === 'index' || action === 'show';

/**
 * What is behind a card of a dashboard: the list of its customers, or the history of one of them.
 *
 *     [...withSidebar(components, props, { hidden: true }), <CardCustomersScreen key="customers" dashboard={DELIVERY} ... />]
 */
export const CardCustomersScreen = <Card extends object>(props: Props<Card>) =>
  props.options.action === 'index' ? <CustomersOfCard {...props} /> : <CustomerOfCard {...props} />;

function CustomersOfCard<Card extends object>(props: Props<Card>) {
  const { dashboard, list, header, options, accountsLoading } = props;
  // The card lies under data or selectedCard, depending on the cardIn its list was made with, so
  // both are tried. The event stores the card and drops the old rows, but loads nothing:
  // PDCustomersView asks for the rows once it is mounted.
  const card = useRecordOfPage({ subject: list.data ?? list.selectedCard ?? null }, (before) =>
    BUS.trigger(dashboard.eventRoot.updateData, before),
  );
  if (!card) return <NoCustomer dashboard={dashboard} />;
  return (
    <>
      {header}
      <PDCustomersView
        dashboard={dashboard}
        list={list}
        subAction={options.subAction}
        accountsLoading={accountsLoading}
      />
    </>
  );
}

function CustomerOfCard<Card extends object>({ dashboard, list, options }: Props<Card>) {
  // This event does more than store the customer: the list's show method also starts loading the
  // history.
  const customer = useRecordOfPage({ subject: list.selectedCustomer }, (before) =>
    BUS.trigger(dashboard.eventRoot.detail, before),
  );
  if (!customer) return <NoCustomer dashboard={dashboard} />;
  return (
    <>
      <ListHeader title={customer.cust_name ?? ''} />
      <CustomerDetail dashboard={dashboard} customer={customer} detail={list.detail} options={options} />
    </>
  );
}

const NoCustomer = ({ dashboard: { title, baseRoute } }: { dashboard: Dashboard }) => (
  <NoRecord title={title} icon={User} missing="customer" listAddress={baseRoute} wayOut="Show the cards" />
);
