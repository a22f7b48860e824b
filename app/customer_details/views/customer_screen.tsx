/*
 * Chooses the screen by the action in the route, and hands the same props on to it. An action with
 * no branch of its own ends in AboutCustomer, which shows the detail for 'show' and NoCustomer for
 * the rest. The branches are components of their own, so the hooks inside them run just while
 * their screen is drawn.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import type { CustomersState } from '../models/customers_state';
import { ChatTranscript } from './chat_transcript/chat_transcript';
import { CustomerDetail } from './customer_detail';
import { CustomerDoAction } from './customer_do_action';
import { CustomerEdit } from './customer_edit';
import { CustomerImages } from './customer_images';
import { NoCustomer } from './no_customer';
import { QuarnRequest } from './quarn_request';

interface Props {
  options: RouteOptions;
  customers: CustomersState;
  masterStore: MasterLists;
}

/** The screen about a single customer that the route asks for. */
export function CustomerScreen(props: Props) {
  const { action } = props.options;
  if (action === 'action') return <CustomerDoAction {...props} />;
  if (action === 'edit') return <CustomerEdit {...props} />;
  if (action === 'quarn_action') return <QuarnRequest {...props} />;
  if (action === 'chat') return <ChatTranscript {...props} />;
  if (action === 'images') return <CustomerImages {...props} />;
  return <AboutCustomer {...props} />;
}

/** The screen that shows what is known of the customer in hand. */
function AboutCustomer(props: Props) {
  const { options, customers } = props;
  // The callback asks again for the detail of the customer that the page was about before.
  const customer = useRecordOfPage({ subject: customers.expel.customerSummary }, (before) =>
    BUS.trigger(events.customers.detail, before.cust_id, before),
  );
  // Even 'show' needs a customer, and without one NoCustomer is drawn.
  return options.action === 'show' && customer ? <CustomerDetail {...props} /> : <NoCustomer />;
}
