import { User } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { ContactsSheet } from '../../lib/views/contacts_sheet';
import { ListSearchHeader } from '../../lib/views/list_search_header';
import { RowList } from '../../lib/views/row_list';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import type { DashboardState } from '../models/dashboard_state';
import type { ReferralCustomersState } from '../models/referral_customers_list';
import { ReferralCustomerRow } from './referral_customer_row';
import { WayToDashboard } from './way_to_dashboard';

const { referralDashboard } = events;

interface Props {
  data: DashboardState;
  list: ReferralCustomersState;
  /** That of the route. */
  subAction: string | undefined;
}

/** The customers behind a figure, once one was chosen. */
export function ReferralCustomers({ data, ...props }: Props) {
  const chosen = useRecordOfPage({ subject: data.activeData }, (before) =>
    BUS.trigger(referralDashboard.updateChartData, before),
  );
  if (!chosen) {
    return (
      <WayToDashboard title="Referred customers">
        Choose on the dashboard whose customers to list.
      </WayToDashboard>
    );
  }
  return (
    <>
      <ListSearchHeader title={chosen.label} details={props.list.digest} eventRoot={referralDashboard} />
      <ReferralCustomersView {...props} />
    </>
  );
}

function ReferralCustomersView({ list, subAction }: Omit<Props, 'data'>) {
  return (
    <main class="page fill" {...useMenuSwipe()}>
      <RowList
        list={list.expel}
        rows={list.expel.customers}
        nextPage={referralDashboard.listMore}
        reload={referralDashboard.list}
        icon={User}
        empty="No Customers yet!"
        sheet={{
          route: '/referral_dashboard/customer_list',
          subAction,
          draw: (customer, close) => <ContactsSheet customer={customer} onClose={close} />,
        }}
      >
        {(customer, open) => (
          <ReferralCustomerRow key={customer.cust_id} customer={customer} showContacts={open} />
        )}
      </RowList>
    </main>
  );
}
