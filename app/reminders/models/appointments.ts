import type { EventBus } from '../../context/bus';
import { windowStorage } from '../../context/window_storage';
import type { PagePurpose } from '../../lib/customers/reminder_records';
import { readJson } from '../../lib/storage';
import type { PlannersChoice } from './reminder_state';
import { ReminderTab } from './reminder_tab';

/** Daily planning's choice outlasts a restart. Else a reminder for today's plan would go into tomorrow's. */
const KEY = 'planners_choice';

/** The first tab, which keeps the purpose of the whole page. */
export class Appointments extends ReminderTab {
  /** The daily report has chosen its day for a visit that is still to come. */
  private isAwaited = false;

  constructor(bus: EventBus) {
    super(bus, 'appointment');
    this.keepChoice(readJson<PlannersChoice | null>(windowStorage, KEY, null));
  }

  getSelectedCustomerId(): string | null {
    return this.reminder?.cust_id ?? null;
  }

  /** Takes note of what the page is for, and of the day and group that daily planning chooses for it. */
  updatePurpose(purpose: PagePurpose | null, date: string | null, groupId: string | null = null): void {
    this.update(({ digest }) => {
      digest.purpose = purpose;
    });
    this.isAwaited = purpose === 'daily_report';
    if (purpose === 'plan' || purpose === 'today') this.keepChoice(date ? { purpose, date, groupId } : null);
  }

  /** Tells whether the lists still show the day of a daily report, which was chosen for an earlier visit. */
  beginVisit(): boolean {
    const isOver = this.state.digest.purpose === 'daily_report' && !this.isAwaited;
    this.isAwaited = false;
    return isOver;
  }

  /** Once daily planning is left, the home page's list is on its way before anybody asks for it. */
  override setFilterParams(tillDate: string | null, groupId: string | null): boolean {
    const isChanged = super.setFilterParams(tillDate, groupId);
    if (isChanged && tillDate === null) this.list();
    return isChanged;
  }

  private keepChoice(choice: PlannersChoice | null): void {
    if (choice) windowStorage.setItem(KEY, JSON.stringify(choice));
    else windowStorage.removeItem(KEY);
    this.update(({ digest }) => {
      digest.planned = choice;
    });
  }
}
