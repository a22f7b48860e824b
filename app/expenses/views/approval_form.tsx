/*
 * Fits the shared form page to decisions on claims. The state of the form comes in as a digest,
 * and opening and saving go out as events on the bus, so the page never calls the model itself.
 * When there is no record to show, it points back to the list of approvals.
 */
import { ThumbsUp } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormPage } from '../../lib/views/form_page';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { ApprovalActionState } from '../models/approval_action';

/**
 * The whole group also goes to the form page as its event root.
 */
const { approvals } = events.expenses;

interface Props {
  state: ApprovalActionState;
  masterStore: MasterLists;
}

/** The page on which an employee's claim is decided on. */
export const ApprovalForm = ({ state: { digest }, masterStore }: Props) => (
  <FormPage
    title={({ emp_name }) => emp_name}
    form={digest}
    open={(request) => BUS.trigger(approvals.initTakeAction, request)}
    nothing={
      <NoRecord
        title="Expense Approvals"
        icon={ThumbsUp}
        missing="claim"
        listAddress="/expenses/approval_list"
      />
    }
    save={() => BUS.trigger(approvals.takeAction)}
    eventRoot={approvals}
    masterStore={masterStore}
  />
);
