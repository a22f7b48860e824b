/*
 * Renders a past chat as an icon and a button, whose look and use depend on whether the chat has
 * transcript data. A tap passes the chat on over the shared bus and then routes to the chat page.
 */
import { MessageSquareOff, MessageSquareText } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { formattedDate } from '../../dates';
import { decodeHTMLEntity } from '../../values';
import { classes } from '../../views/classes';
import type { PastChat } from '../detail_groups';

interface Props {
  chat: PastChat;
  datePattern: string;
  /** Hears of the chat before its transcript is shown. */
  onOpen?: (chat: PastChat) => void;
  /** A line to stand first, beside the date. */
  children?: ComponentChildren;
}

/** What a row shows of a past chat. A tap opens the transcript, if there is one. */
export function ChatSummary({ chat, datePattern, onOpen, children }: Props) {
  const { initiated_date: date, responded_by: by, chat_transcript: transcript } = chat;
  // An empty list still counts as readable; only null or absent data disables the button.
  const isReadable = Boolean(transcript.data);
  const open = () => {
    onOpen?.(chat);
    // The chat goes out before the route changes, as the route itself doesn't say which chat is
    // meant.
    BUS.trigger(events.customers.chatHistory, chat);
    BUS.trigger(events.ui.route, '/customers/chat');
  };
  // Stands beside the date, or below it when children take that place.
  const who = <span class="row-line">{`${isReadable ? 'Responded By' : 'Requested To'}: ${by ?? ''}`}</span>;
  return (
    <>
      <span class={classes('row-icon', isReadable ? 'approved' : transcript.error && 'rejected')}>
        {isReadable ? <MessageSquareText /> : <MessageSquareOff />}
      </span>
      <button type="button" class="row-text" disabled={!isReadable} onClick={open}>
        <span class="row-split">
          {children ?? who}
          <time class="row-date">{formattedDate(date ?? null, datePattern)}</time>
        </span>
        {children && who}
        <span class="row-title">{firstMessage(chat)}</span>
      </button>
    </>
  );
}

/**
 * An empty error message gives way to the first question.
 */
const firstMessage = ({ chat_transcript: { error, data } }: PastChat): string =>
  error?.message || decodeHTMLEntity(String(data?.[0]?.question ?? ''));
