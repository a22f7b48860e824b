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

interface Props {
  dashboard: Dashboard;
  list: CardCustomersState['expel'];
  /** The bar over a card's list. */
  header: ComponentChildren;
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
export function CardCustomersScreen({ dashboard, list, header, options, accountsLoading }: Props) {
  const { data, selectedCard } = list;
  if (options.action === 'index' && (data || selectedCard)) {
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
  if (options.action === 'show') return <History dashboard={dashboard} list={list} options={options} />;
  return <NoCustomer dashboard={dashboard} />;
}

/** That of the customer whom the page is about. */
function History({ dashboard, list, options }: Pick<Props, 'dashboard' | 'list' | 'options'>) {
  const { selectedCustomer, detail } = list;
  const customer = useRecordOfPage({ subject: selectedCustomer }, (before) =>
    BUS.trigger(dashboard.eventRoot.detail, before),
  );
  if (!customer) return <NoCustomer dashboard={dashboard} />;
  return (
    <>
      <ListHeader title={customer.cust_name ?? ''} />
      <CustomerDetail dashboard={dashboard} customer={customer} detail={detail} options={options} />
    </>
  );
}

const NoCustomer = ({ dashboard: { title, baseRoute } }: Pick<Props, 'dashboard'>) => (
  <NoRecord title={title} icon={User} missing="customer" listAddress={baseRoute} wayOut="Show the cards" />
);
