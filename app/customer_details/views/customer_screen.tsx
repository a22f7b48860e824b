import { User } from 'lucide-preact';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import type { CustomersState } from '../models/customers_state';
import { ChatTranscript } from './chat_transcript/chat_transcript';
import { CustomerDetail } from './customer_detail';
import { CustomerDoAction } from './customer_do_action';
import { CustomerEdit } from './customer_edit';
import { CustomerImages } from './customer_images';

interface Props {
  options: RouteOptions;
  customers: CustomersState;
  masterStore: MasterLists;
}

/** The screen about a single customer that the route asks for. */
export function CustomerScreen(props: Props) {
  const { action } = props.options;
  const { customerSummary } = props.customers.expel;
  // Its form has come with the page.
  if (action === 'quarn_action' && props.customers.digest.quarnReqActionable) return null;
  if (action === 'images') return <CustomerImages {...props} />;
  if (action === 'chat') return <ChatTranscript {...props} />;
  if (action === 'show' && customerSummary) return <CustomerDetail {...props} />;
  if (action === 'action' && customerSummary) return <CustomerDoAction {...props} />;
  if (action === 'edit' && customerSummary) return <CustomerEdit {...props} />;
  return <NoRecord title="Customers" icon={User} missing="customer" listAddress="/customers/index" />;
}
