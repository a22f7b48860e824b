/*
 * Builds the lists of expenses and the two forms on one bus, and joins their states into the
 * single object that the views draw from.
 */
import type { EventBus } from '../../context/bus';
import { ApprovalAction } from './approval_action';
import { ClaimAction } from './claim_action';
import { ExpenseLists } from './expense_lists';

/** What employees spend for the company and want back. */
export class Expenses {
  readonly lists: ExpenseLists;
  readonly claim: ClaimAction;
  readonly approval: ApprovalAction;

  constructor(bus: EventBus) {
    // The lists have to exist first, because both forms are handed this same instance.
    this.lists = new ExpenseLists(bus);
    this.claim = new ClaimAction(bus, this.lists);
    this.approval = new ApprovalAction(bus, this.lists);
  }

  getState() {
    return {
      lists: this.lists.getState().expel,
      claim: this.claim.getState(),
      approval: this.approval.getState(),
    };
  }
}

export type ExpensesState = ReturnType<Expenses['getState']>;
