import type { AssessmentType, TeamAssessment } from '../../context/events/agile_cprr';
import { recordsIn } from '../../lib/values';

/** What the server says of the user's own assessment and of those that the user approves. */
export interface AssessmentDetails extends Omit<TeamAssessment, 'emp_id' | 'emp_name'> {
  readonly emp_id?: string;
  /** The caption of the user's own value. */
  readonly label?: string | null;
  /** Empty until the user has declared a value, then "submitted" and at last "approved". */
  readonly kpi_status?: string | null;
  readonly team: readonly TeamAssessment[];
}

/** What was approved for one period. */
export interface AssessmentHistoryEntry
  extends Pick<TeamAssessment, 'kpi' | 'self_kpi' | 'comments' | 'manager_comments'> {
  readonly date?: string | null;
}

export function readDetails(answer: unknown): AssessmentDetails {
  const [details] = recordsIn<AssessmentDetails>([answer]);
  return { ...details, team: recordsIn(details?.team) };
}

/** Whether the user's own value waits to be approved, or is. */
export const isDeclared = ({ kpi_status: status }: AssessmentDetails): boolean =>
  status === 'submitted' || status === 'approved';

/** What the pages call the assessment. */
export const nameOf = (type: AssessmentType): string => type.toUpperCase();
