import type { Detail } from '../../lib/customers/detail_groups';
import type {
  PagePurpose,
  Reminder,
  ReminderRow,
  ReminderTabKey,
} from '../../lib/customers/reminder_records';
import type { FormState } from '../../lib/state_machine/types';
import { type ListState, NOTHING_LISTED } from '../../mixins/growing_list';

/** What daily planning has opened the lists with: the reminders of a day, or those of one group until then. */
export interface PlannersChoice {
  readonly purpose: PagePurpose;
  readonly date: string;
  readonly groupId: string | null;
}

/** The state of one tab. */
export interface ReminderTabState {
  /** What came from the server. */
  expel: {
    /** All pages loaded so far, or null. They stay until others have arrived in their place. */
    reminders: readonly ReminderRow[] | null;
    /** The rows are those of a date or lead status, whatever is chosen by now. */
    filtered: boolean;
    /** The reminder that the detail is about, and the next form. */
    reminderSummary: Reminder | null;
    detail: Detail;
  } & ListState;
  /** What the user put in. All tabs have the same search and filters. */
  digest: {
    searchTerm: string;
    /** As "2025-03-05". */
    dateString: string | null;
    leadStatus: string | null;
    /** The plan date and group that daily planning opened the lists with. */
    tillDate: string | null;
    groupId: string | null;
    /** Kept by the appointments, for the whole page. */
    purpose: PagePurpose | null;
    /** Kept likewise, also while the plain lists are shown. The lists of planning show it again. */
    planned: PlannersChoice | null;
    /** The forms. One that was never opened is absent. */
    actionable?: FormState<Reminder>;
    /** Of the supports alone. */
    createNewActionable?: FormState<Reminder>;
  };
}

export const NO_REMINDERS: ReminderTabState = {
  expel: {
    ...NOTHING_LISTED,
    reminders: null,
    outdated: true,
    filtered: false,
    reminderSummary: null,
    detail: { data: null, loading: false },
  },
  digest: {
    searchTerm: '',
    dateString: '',
    leadStatus: null,
    tillDate: '',
    groupId: null,
    purpose: null,
    planned: null,
  },
};

/** How many reminders each tab has for the search and filters of the list that was loaded last. */
export type ReminderCountsState = Readonly<Record<ReminderTabKey, number>>;

/** Tells a reminder from all others, for the pages about it. */
export const aboutReminder = (tab: ReminderTabKey, reminder: Reminder | null): string =>
  reminder ? `${tab} ${reminder.id}` : '';
