/*
 * Turns chat events on the bus into calls on the model, and changes the route where the outcome
 * asks for it. Whether the user is on a chat page is looked up as each event arrives, since the
 * chat goes on beside other pages.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { chatSteps } from '../context/events/chat';
import { FormListeners } from '../lib/state_machine/form_listeners';
import { router } from '../routes';
import type { Chats } from './models/chats';

const { chat, ui } = events;

const isChatPage = (): boolean => router.getRoute()[0] === 'chat';

export function ChatListener(bus: EventBus, model: Chats): void {
  const { zohoChat, chatFeedback } = model;
  bus.bind(chat.setVisitorDetails, (visitor) => zohoChat.setVisitorDetails(visitor));
  bus.bind(chat.updateSelectedGroup, (group) => model.updateSelectedGroup(group));
  bus.bind(chat.updateData, (data, remote) => {
    zohoChat.updateData(data, remote);
    // The chat's own page goes on to the feedback by itself.
    if (data.status === chatSteps.completed && !isChatPage()) bus.trigger(ui.route, '/chat/feedback');
  });
  bus.bind(chat.flush, () => {
    // The chat is emptied first: with a completed status still in place, `/chat` would lead
    // straight back to the feedback.
    zohoChat.flush();
    // Feedback can be accepted when its user is on another page already.
    if (isChatPage()) router.setRoute('/chat', { replace: true });
  });

  bus.bind(chat.initFeedback, () => chatFeedback.init());
  bus.bind(chat.takeAction, () => model.takeAction());
  FormListeners(bus, chat, chatFeedback.actionable);
}
