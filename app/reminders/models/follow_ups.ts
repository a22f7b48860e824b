/*
 * A reminder tab of type `followup`, which tells the customer of the reminder in hand, or null.
 */
import type { EventBus } from '../../context/bus';
import { ReminderTab } from './reminder_tab';

export class FollowUps extends ReminderTab {
  constructor(bus: EventBus) {
    super(bus, 'followup');
  }

  getSelectedCustomerId(): string | null {
    return this.reminder?.cust_id ?? null;
  }
}
