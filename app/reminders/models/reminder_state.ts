import type { ListedCustomer } from '../../customer_details/models/customers_state';
import type { Detail } from '../../customer_details/models/detail_groups';
import type { FormState } from '../../lib/state_machine/types';
import { type ListState, NOTHING_LISTED } from '../../mixins/growing_list';

export type ReminderType = 'appointment' | 'followup' | 'support';
/** A tab's key: in the routes, in the table of events and in the app's state. */
export type ReminderTabKey = `${ReminderType}s`;

/** What the whole page is for, when another feature opened it: none of these is the plain list. */
export type PagePurpose = 'today' | 'plan' | 'daily_report';

/** Something to do about a customer, as a list shows it or as another feature hands it over. */
export interface Reminder extends ListedCustomer {
  /** The next action, of appointments and follow-ups. */
  readonly action?: string | null;
  /** When an appointment or follow-up is due. */
  readonly datetime?: string | null;
  /** When a support is due. */
  readonly schedule_date?: string | null;
  readonly complaint_type?: string | null;
  readonly complaint_status?: string | null;
  /** Of a support, from "1", the most urgent, to "5". */
  readonly priority?: string | null;
  readonly severity?: string | null;
  /** Already in a plan, so plan mode leaves it out. */
  readonly is_planned?: unknown;
  /** Of a reminder that a notification opened. */
  readonly can_take_action?: unknown;
  readonly approval_type?: string | null;
}

export interface ReminderRow extends Reminder {
  readonly id: string;
}

/** The state of one tab. */
export interface ReminderTabState {
  /** What came from the server. */
  expel: {
    /** All pages loaded so far, or null. They stay until others have arrived in their place. */
    reminders: readonly ReminderRow[] | null;
    /** Whoever shows the list has to trigger the tab's `list`: it never was loaded, or something has changed. */
    outdated: boolean;
    /** The rows are those of a date or lead status, whatever is chosen by now. */
    filtered: boolean;
    /** The reminder that the detail and the forms are about. */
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
    /** The forms. One that was never opened is absent. */
    actionable?: FormState;
    /** Of the supports alone. */
    createNewActionable?: FormState;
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
  },
};

/** How many reminders each tab has for the search and filters of the list that was loaded last. */
export type ReminderCountsState = Readonly<Record<ReminderTabKey, number>>;
