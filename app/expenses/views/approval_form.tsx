import { ThumbsUp } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormPage } from '../../lib/views/form_page';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { ApprovalActionState } from '../models/approval_action';

const { approvals } = events.expenses;

interface Props {
  state: ApprovalActionState;
  masterStore: MasterLists;
}

/** The page on which an employee's claim is decided on. */
export function ApprovalForm({ state: { data: request, digest }, masterStore }: Props) {
  if (!request) {
    return (
      <NoRecord
        title="Expense Approvals"
        icon={ThumbsUp}
        missing="claim"
        listAddress="/expenses/approval_list"
      />
    );
  }
  return (
    <FormPage
      title={request.emp_name}
      form={digest}
      open={() => BUS.trigger(approvals.initTakeAction, request)}
      save={() => BUS.trigger(approvals.takeAction)}
      eventRoot={approvals}
      masterStore={masterStore}
    />
  );
}
