import type { EventBus } from '../../context/bus';
import { ChatHistory } from './chat_history';
import { SupportHistory } from './support_history';
import { TicketActivities } from './ticket_activities';

/** What there has been about a customer: tickets, with what was done about each, and chats. */
export class CustomerHistory {
  readonly support: SupportHistory;
  readonly activities: TicketActivities;
  readonly chat: ChatHistory;

  constructor(bus: EventBus) {
    this.support = new SupportHistory(bus);
    this.activities = new TicketActivities(bus);
    this.chat = new ChatHistory(bus);
  }

  getState() {
    const { support, activities, chat } = this;
    return { support: support.getState(), activities: activities.getState(), chat: chat.getState() };
  }
}
