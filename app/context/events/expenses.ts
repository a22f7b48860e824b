import { event, silent } from '../event';
import type { FieldEdit, MonthOfYear, OptionsRequest, TakenPicture } from './arguments';

export interface ExpenseClaim {
  readonly id: string;
  readonly type: 'outstation' | 'exstation' | 'local' | 'byod';
  readonly linked?: number | null;
  readonly start_datetime?: string | null;
  readonly end_datetime?: string | null;
  readonly location?: string | null;
  /** The kinds of what is claimed, such as "train" or "food". */
  readonly claims?: readonly string[] | null;
  readonly amount?: string | number | null;
  readonly editable?: unknown;
  readonly cust_id?: string | null;
  /** What the claim's form is filled with, by field. */
  readonly form_elements?: Readonly<Record<string, unknown>> | null;
}

/** An employee's claim that waits for the user's decision. */
export interface ExpenseApprovalRequest {
  readonly id: string;
  readonly status?: 'pending' | 'hold' | null;
  readonly expense_type?: string | null;
  readonly emp_name?: string | null;
  readonly location?: string | null;
  /** What was claimed, and for how much of it there are bills. */
  readonly emp_exp?: string | number | null;
  readonly accounts_exp?: string | number | null;
}

/** What became of the claims of one month. */
export interface ExpenseAuditMonth {
  readonly month?: string | number | null;
  readonly status?: string | null;
  /** In rupees, by the type of claim. */
  readonly summary?: Readonly<
    Record<string, { readonly claimed?: Amount; readonly approved?: Amount } | null>
  > | null;
  readonly audit?: readonly AuditStep[] | null;
}

export interface AuditStep {
  readonly status?: string | null;
  readonly date?: string | null;
  readonly comments?: string | null;
}

type Amount = string | number | null;

export const expenses = {
  pagination: {
    next: event('app::expenses(forward)'),
  },
  init_take_action: event<[claim: ExpenseClaim | null]>('app::expenses::initTakeAction(expenseId)'),
  autoSave: event<FieldEdit>('app::expenses::autoSave::takeAction(element|value)'),
  take_action: event('app::expenses::take_action(none)'),
  /** The server has taken a new claim, or what was changed in one. */
  saved: event<[claim: ExpenseClaim | null]>('app::expenses::saved'),
  bypass_to_take_action: silent('app::expenses::bypass(summary)'),
  list: event('app::expenses::list(month)'),
  auditLog: event('app::expenses::audit(none)'),
  addCustomerImage: event<[picture: TakenPicture]>('app::expenses::addCustomerImage(src)'),
  removeCustomerImage: event<[index: number]>('app::expenses::removeCustomerImage(index)'),
  fetchApprovals: event('app::expenses::fetchApprovals'),
  asyncParams: event<OptionsRequest>('app::expenses::asyncParams(id,params)'),
  approvals: {
    initTakeAction: event<[request: ExpenseApprovalRequest]>('app::expenses::approvals::initTakeAction'),
    autoSave: event<FieldEdit>('app::expenses::approvals::autoSave'),
    takeAction: event('app::expenses::approvals::takeAction'),
    asyncParams: event<OptionsRequest>('app::expenses::approvals::asyncParams'),
  },
  filter: event<[month: MonthOfYear, reload: boolean]>('app::expenses::filter'),
} as const;
