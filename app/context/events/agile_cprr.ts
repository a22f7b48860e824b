import { event } from '../event';

export type AssessmentType = 'kpi' | 'arp';

/** A member of the team, and the percentage that the member has declared. */
export interface TeamAssessment {
  readonly emp_id: string;
  readonly emp_name: string;
  readonly self_kpi?: string | number | null;
  /** The approved value. */
  readonly kpi?: string | number | null;
  readonly approved?: unknown;
  readonly enabled?: unknown;
  readonly comments?: string | null;
  readonly manager_comments?: string | null;
}

/** The value in the dialog: the user's own, or that of a member of the team. */
export interface EditedAssessment extends TeamAssessment {
  readonly self?: boolean;
}

export const agileCPRR = {
  getDetails: event<[type: AssessmentType]>('app::agileCPRR::getDetails'),
  updateAlert: event<[state: '' | 'hidden']>('app::agileCPRR::updateAlert'),
  submitKPI:
    event<[employeeId: string, isApproval?: boolean, dialog?: { selected: EditedAssessment }]>(
      'app::agileCPRR::submitKPI',
    ),
  updateKPI: event<[whose: 'self', value: string]>('app::agileCPRR::updateKPI'),
  updateEditedComments: event<[comments: string | null, own?: boolean]>(
    'app::agileCPRR::updateEditedComments',
  ),
  getHistory: event<[employeeId: string, type: AssessmentType, name?: string]>('app::agileCPRR::getHistory'),
} as const;
