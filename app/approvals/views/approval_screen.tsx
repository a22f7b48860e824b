/*
 * Chooses by the route's action what to show of a single approval. The action "action" gives the
 * customer form, "show" gives the detail, and anything else ends at the notice that there is no
 * approval.
 */
import { ThumbsUp } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { ApprovalItem } from '../../context/events/approvals';
import { CustomerForm } from '../../lib/customers/views/customer_form';
import { isDone } from '../../lib/state_machine/done_forms';
import { NoRecord } from '../../lib/views/no_record';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import { type ApprovalsState, aboutApproval } from '../models/approvals_state';
import { ApprovalDetail } from './approval_detail';

interface Props {
  routingOpts: RouteOptions;
  state: ApprovalsState;
  masterStore: MasterLists;
}

const { bypass_to_take_action, init_take_action, detail: loadDetail } = events.approvals;

/** The screen about a single approval that the route asks for. */
export function ApprovalScreen(props: Props) {
  if (props.routingOpts.action === 'action') {
    return (
      <CustomerForm
        form={props.state.digest.actionable}
        open={openForm}
        nothing={<NoApproval />}
        eventRoot={events.approvals}
        masterStore={props.masterStore}
      />
    );
  }
  // The hook for the record sits in a component of its own, so ApprovalScreen can return early
  // above without changing the order of its hooks.
  return <AboutApproval {...props} />;
}

/**
 * The whole approval goes out first, then the form is started with its keys. A null approval type
 * is passed on as undefined.
 */
function openForm(approval: ApprovalItem): void {
  const { id, approval_type, cust_id } = approval;
  BUS.trigger(bypass_to_take_action, approval);
  BUS.trigger(init_take_action, id, approval_type ?? undefined, cust_id);
}

function AboutApproval({ routingOpts, state: { expel } }: Props) {
  const about = aboutApproval(expel.reminderSummary);
  const approval = useRecordOfPage({ subject: expel.reminderSummary, about }, (before) =>
    BUS.trigger(loadDetail, before),
  );
  // This check stands after the hook, which has to run on every render. An approval whose form is
  // done counts as missing.
  if (!approval || isDone(about) || routingOpts.action !== 'show') return <NoApproval />;
  return <ApprovalDetail approval={approval} detail={expel.detail} routingOpts={routingOpts} />;
}

const NoApproval = () => (
  <NoRecord title="Approvals" icon={ThumbsUp} missing="approval" listAddress="/approvals/index" />
);
