import { User } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BackIcon, Bar, BarTitle } from '../../lib/views/bar';
import { EmptyState } from '../../lib/views/empty_state';
import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import type { CustomersState } from '../models/customers_state';

interface Props {
  routingOpts: RouteOptions;
  customers: CustomersState;
  masterStore: MasterLists;
}

/** The screen about a single customer that the route asks for. */
export function CustomerScreen(_props: Props) {
  return <NoCustomer />;
}

/** What an address shows that leads to no customer, for instance after the app was started anew. */
function NoCustomer() {
  const showList = () => BUS.trigger(events.ui.route, '/customers/index');
  return (
    <>
      <Bar start={<BackIcon onClick={showList} />}>
        <BarTitle>Customers</BarTitle>
      </Bar>
      <main class="page">
        <EmptyState icon={User}>
          There is no customer here.
          <button type="button" class="button quiet" onClick={showList}>
            Show the list
          </button>
        </EmptyState>
      </main>
    </>
  );
}
