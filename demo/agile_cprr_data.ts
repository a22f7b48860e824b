/*
 * Keeps the present assessments in memory and works out past ones by a formula. The table of
 * states is flattened into one record for each type and employee, and callers change these records
 * in place. Histories are computed on each call and do not take in such changes.
 */
import { monthBefore } from './expense_data';

export type AssessmentType = 'kpi' | 'arp';

/** A percentage that an employee gives to the own work. */
export interface Assessment {
  type: AssessmentType;
  /** By the employee's id. */
  by: string;
  /**
   * Empty until the employee declares a value.
   */
  status: '' | 'submitted' | 'approved';
  /**
   * Percentages are text, where empty means none yet and "0" is a real value.
   */
  declared: string;
  approved: string;
  /**
   * Both comments are kept as markup, with signs already replaced and line breaks as tags.
   */
  comments: string;
  remarks: string;
  /** Whether it applies to the employee. */
  isEnabled: boolean;
}

/**
 * Several employees share this object. It is copied into each record below, so changing one record
 * leaves the others alone.
 */
const OPEN = { status: '', declared: '', approved: '', comments: '', remarks: '', isEnabled: true } as const;
const CLOSED = { ...OPEN, isEnabled: false };
const submitted = (declared: string, comments: string) =>
  ({ ...OPEN, status: 'submitted', declared, comments }) as const;
/**
 * Builds on a submitted state, so the status has to come after the spread to replace "submitted".
 */
const approved = (declared: string, comments: string, value: string, remarks: string) =>
  ({ ...submitted(declared, comments), status: 'approved', approved: value, remarks }) as const;

/**
 * The other two fields come from the keys of the table.
 */
type State = Omit<Assessment, 'type' | 'by'>;

/** By the employee's id. */
const STATES: Record<AssessmentType, Record<string, State>> = {
  kpi: {
    '1': OPEN,
    '2': submitted('104', 'All targets met,<br>two new dealers.'),
    '3': approved('92', 'Five visits cancelled by rain.', '90', 'Good month, please log calls daily.'),
    '4': OPEN,
    '5': CLOSED,
    '6': submitted('0', 'On leave for the whole month.'),
    '7': approved('120', 'Demos &amp; renewals &gt; plan.', '112', 'Two renewals count for March.'),
    '8': OPEN,
    '9': submitted('87', 'Eleven of thirteen demos held.'),
  },
  arp: {
    '1': approved('101', 'The region has grown by a tenth.', '101', 'As agreed in May.'),
    '2': OPEN,
    '3': OPEN,
    '4': submitted('97', 'One dealer short of the plan.'),
    '5': CLOSED,
    '6': approved('88', 'Three months away.', '95', 'The plan was made for twelve months.'),
    '7': submitted('110', 'Ahead since October.'),
    '8': CLOSED,
    '9': OPEN,
  },
};

/** What is declared and approved at present. */
export const assessments: Assessment[] = Object.entries(STATES).flatMap(([type, states]) =>
  Object.entries(states).map(([by, state]) => ({ type: type as AssessmentType, by, ...state })),
);

/** Whoever joined this year has none. */
const NEW_EMPLOYEE = '5';

/** What was approved before, the latest first: a KPI for each month, an ARP for each year. */
export function historyOf(employee: string, type: AssessmentType) {
  if (employee === NEW_EMPLOYEE) return [];
  // Nine periods of one month, or three of twelve.
  const [periods, months] = type === 'kpi' ? [9, 1] : [3, 12];
  return Array.from({ length: periods }, (_, period) => {
    // Stays between 84 and 115 and is the same on each call. Employee 2 in period 1 has 14 + 11 =
    // 25, so 109 is declared and, 2 less, 107 approved.
    const declared = 84 + ((Number(employee) * 7 + period * 11) % 32);
    return {
      date: `${monthBefore((period + 2) * months)}-01`,
      kpi: String(declared - (period % 3) * 2),
      self_kpi: String(declared),
      comments:
        period % 2 ? 'Stock audit &amp; training took a week' : 'All visits done,<br>two orders moved on',
      manager_comments: period % 3 ? 'Orders that moved count for the next period' : 'Well done',
    };
  });
}
