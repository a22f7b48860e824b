import type { EventBus } from '../../context/bus';
import type { ChatGroup } from '../../context/events/chat';
import { Chat } from './chat';
import { ChatFeedback } from './chat_feedback';

/** The user's chat with an agent, and what the user says of it afterwards. */
export class Chats {
  readonly zohoChat: Chat;
  readonly chatFeedback: ChatFeedback;

  constructor(bus: EventBus) {
    this.zohoChat = new Chat(bus);
    this.chatFeedback = new ChatFeedback(bus);
  }

  getState() {
    return { chat: this.zohoChat.getState(), feedback: this.chatFeedback.getState() };
  }

  /** Begins a chat with the agents of a group. Its feedback has nothing of the last chat's. */
  updateSelectedGroup(group: ChatGroup): void {
    this.chatFeedback.startOver();
    this.zohoChat.updateSelectedGroup(group);
  }

  takeAction(): Promise<void> {
    return this.chatFeedback.takeAction(this.zohoChat.ratedVisit());
  }
}
