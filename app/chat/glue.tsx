/*
 * Builds the chat's screens from the route and the state of the chat. The view first works out
 * whether that state calls for another screen; if so, it adds only `GoOn` to the page, which
 * changes the route. Otherwise it adds what the present screen needs: nothing for `index`, the
 * form for `feedback`, and the groups for any other action.
 */
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../context/bus';
import { events } from '../context/events';
import { type ChatGroup, chatSteps } from '../context/events/chat';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import { isEmpty, recordsIn } from '../lib/values';
import { FormBody } from '../lib/views/form_body';
import type { PageFunction } from '../page_function';
import { router } from '../routes';
import type { ChatState } from './models/chat';
import { ChatGroupSelection } from './views/chat_group_selection';
import { ChatHeader } from './views/chat_header';

/** The chat itself is drawn beside all pages, see `ChatPlace`. */
export const ChatView: PageFunction<'chats'> = (components, props) => {
  const { chat, feedback } = props.chats;
  const action = screenOf(props.options.action);
  const next = nextScreen(action, chat);
  const page = withSidebar(components, props, {
    title: 'Chat',
    actionlet: (
      <ChatHeader
        action={action}
        title={action ? (chat.selectedChatGroup.name ?? 'Chat') : 'select group'}
        feedback={feedback.actionable}
      />
    ),
  });
  // The key is the target, so another target mounts a new `GoOn`, whose effect runs only once.
  if (next) return [...page, <GoOn key={next} to={next} />];
  if (action === 'index') return page;
  if (action === 'feedback') {
    return [
      ...page,
      <FormBody
        key={action}
        form={feedback}
        open={() => BUS.trigger(events.chat.initFeedback)}
        initCall
        eventRoot={events.chat}
        masterStore={props.masterStore}
      />,
    ];
  }
  const groups = recordsIn<ChatGroup>(props.masterStore.chatGroupMaster?.['sub-group']);
  return [...page, <ChatGroupSelection key="groups" groups={groups} />];
};

const screenOf = (action: string | undefined) =>
  action === 'index' || action === 'feedback' ? action : undefined;

/** Where a chat that is on, or that is over, leads the user. */
function nextScreen(action: string | undefined, { selectedChatGroup, data }: ChatState): string | undefined {
  // This comes first because the status can still be `completed` while the form is open. The page
  // would then lead to itself instead of drawing the form.
  if (action === 'feedback') return undefined;
  if (data.status === chatSteps.completed) return '/chat/feedback';
  // Only the choice of a group leads on to the chat, and only once a group is chosen.
  return action || isEmpty(selectedChatGroup) ? undefined : '/chat/index';
}

/** Takes the place of the present screen in the history, so that the way back leads out of the chat. */
function GoOn({ to }: { to: string }) {
  // A layout effect runs before the browser paints, so the screen that is being left does not
  // flash up.
  useLayoutEffect(() => router.setRoute(to, { replace: true }), []);
  return null;
}
