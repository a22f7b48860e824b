import type { EventBus } from '../../context/bus';
import type { PagePurpose } from '../../lib/customers/reminder_records';
import { ReminderTab } from './reminder_tab';

/** The first tab, which keeps the purpose of the whole page. */
export class Appointments extends ReminderTab {
  constructor(bus: EventBus) {
    super(bus, 'appointment');
  }

  getSelectedCustomerId(): string | null {
    return this.reminder?.cust_id ?? null;
  }

  /** Takes note of what the page is for, and of the day and group that daily planning chooses for it. */
  updatePurpose(purpose: PagePurpose | null, date: string | null, groupId: string | null = null): void {
    this.update(({ digest }) => {
      digest.purpose = purpose;
      if (purpose === 'plan' || purpose === 'today')
        digest.planned = date ? { purpose, date, groupId } : null;
    });
  }

  /** Once daily planning is left, the home page's list is on its way before anybody asks for it. */
  override setFilterParams(tillDate: string | null, groupId: string | null): boolean {
    const isChanged = super.setFilterParams(tillDate, groupId);
    if (isChanged && tillDate === null) this.list();
    return isChanged;
  }
}
