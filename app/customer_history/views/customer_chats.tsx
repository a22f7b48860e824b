/*
 * Sets up the shared history rows for chats by handing them the state, the events to trigger and a
 * function that draws one row.
 */
import { MessagesSquare } from 'lucide-preact';
import { memo } from 'preact/compat';
import { events } from '../../context/events';
import type { PastChat } from '../../lib/customers/detail_groups';
import { ChatSummary } from '../../lib/customers/views/chat_summary';
import { Progress } from '../../lib/customers/views/progress';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import type { HistoryState } from '../models/history_list';
import { HistoryRows } from './history_rows';

/**
 * Passed on as events, not called here: the shared rows decide when to choose a customer or load.
 */
const { updateCustomer, chatFetch, chatFetchMore } = events.customer_history.chat;

/** The chats of a customer with the support desk. */
export const CustomerChats = ({ chat }: { chat: HistoryState<PastChat> }) => (
  <HistoryRows
    history={chat}
    choose={updateCustomer}
    load={chatFetch}
    nextPage={chatFetchMore}
    empty="No Chats yet!"
    icon={MessagesSquare}
  >
    {(chat) => <ChatRow key={chat.chat_id} chat={chat} />}
  </HistoryRows>
);

/**
 * A component of its own, so that useArrival runs once for each row. Thanks to memo, a row whose
 * chat is still the same object is not drawn again with the list.
 */
const ChatRow = memo(({ chat }: { chat: PastChat }) => (
  <li class={classes('row', useArrival())}>
    <ChatSummary chat={chat} datePattern="DD/MM/YY hh:mm a">
      <span class="row-line wrap">
        <Progress color={chat.status_color}>{chat.chat_status}</Progress>
      </span>
    </ChatSummary>
  </li>
));
