import { ThumbsUp } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { CustomerForm } from '../../lib/customers/views/customer_form';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import type { ApprovalsState } from '../models/approvals_state';
import { ApprovalDetail } from './approval_detail';

interface Props {
  routingOpts: RouteOptions;
  state: ApprovalsState;
  masterStore: MasterLists;
}

/** The screen about a single approval that the route asks for. */
export function ApprovalScreen({ routingOpts, state: { expel, digest }, masterStore }: Props) {
  const { reminderSummary, inDecision, detail } = expel;
  if (routingOpts.action === 'show' && reminderSummary) {
    return <ApprovalDetail approval={reminderSummary} detail={detail} routingOpts={routingOpts} />;
  }
  if (routingOpts.action === 'action' && inDecision) {
    const { id, approval_type, cust_id } = inDecision;
    const open = () => {
      BUS.trigger(events.approvals.bypass_to_take_action, inDecision);
      BUS.trigger(events.approvals.init_take_action, id, approval_type ?? undefined, cust_id);
    };
    return (
      <CustomerForm
        customer={inDecision}
        form={digest.actionable}
        open={open}
        eventRoot={events.approvals}
        masterStore={masterStore}
      />
    );
  }
  return <NoRecord title="Approvals" icon={ThumbsUp} missing="approval" listAddress="/approvals/index" />;
}
