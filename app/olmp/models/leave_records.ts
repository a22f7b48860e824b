import { recordsIn } from '../../lib/values';

type Count = string | number | null;

interface Request {
  readonly id: string;
  /** As the server words them. */
  readonly leave_dates?: string | null;
  readonly comments?: string | null;
  /** The clubbing leave count. */
  readonly club_count?: Count;
  readonly requested_date?: string | null;
}

/** A leave or on-duty days of the user. */
export interface LeaveIntimation extends Request {
  readonly type?: string | null;
  readonly can_cancel?: unknown;
  /** A key of `CLUB_STATUSES`, or nothing. */
  readonly club_status?: Count;
}

/** A leave of somebody else, of which the user decides whether it is clubbed. */
export interface ClubApproval extends Request {
  readonly requested_by?: string | null;
  readonly can_edit?: unknown;
  /** A key of `CLUB_STATUSES`. */
  readonly status?: Count;
}

/** Rows under a heading, both as the server has chosen them. */
export interface LeaveSection<Row = LeaveIntimation | ClubApproval> {
  readonly tag?: string | null;
  readonly items: readonly Row[];
}

export interface LeaveListAnswer {
  readonly items?: unknown;
  readonly balance_count?: Count;
  readonly pending_club_approvals?: Count;
}

export const sectionsIn = <Row extends object>(list: unknown): LeaveSection<Row>[] =>
  recordsIn<LeaveSection>(list).map((section) => ({ ...section, items: recordsIn<Row>(section.items) }));
