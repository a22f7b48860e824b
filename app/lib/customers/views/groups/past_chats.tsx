import { MessageSquareOff, MessageSquareText } from 'lucide-preact';
import { useLayoutEffect, useRef, useState } from 'preact/hooks';
import { BUS, type EventName } from '../../../../context/bus';
import { events } from '../../../../context/events';
import type { DetailPage } from '../../../../context/events/arguments';
import { formattedDate } from '../../../dates';
import { decodeHTMLEntity } from '../../../values';
import type { Paged, PastChat } from '../../detail_groups';
import { PagedGroup } from './paged_group';

/** The chat whose transcript was opened last, until a detail is shown again. */
let openedChat: PastChat | undefined;

export function forgetOpenedChat(): void {
  openedChat = undefined;
}

interface Props {
  group: Paged<'chat_history', PastChat>;
  viewMore: EventName<DetailPage>;
}

/** A customer's chats. Whoever comes back from a transcript finds them as they were, at the top of the page. */
export function PastChats({ group, viewMore }: Props) {
  const [isReturn] = useState(() => openedChat !== undefined && group.elements.includes(openedChat));
  const start = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    if (isReturn) start.current?.closest('.card')?.scrollIntoView();
  }, [isReturn]);
  return (
    <PagedGroup group={group} viewMore={viewMore} expanded={isReturn || undefined}>
      <div ref={start}>
        {group.elements.map((chat) => (
          <ChatRow key={chat.chat_id} chat={chat} />
        ))}
      </div>
    </PagedGroup>
  );
}

function ChatRow({ chat }: { chat: PastChat }) {
  const { initiated_date: date, responded_by: by, chat_transcript: transcript } = chat;
  const isReadable = Boolean(transcript.data);
  return (
    <div class="row chat-row">
      <span class="row-icon">{isReadable ? <MessageSquareText /> : <MessageSquareOff />}</span>
      <button type="button" class="row-text" disabled={!isReadable} onClick={() => openTranscript(chat)}>
        <span class="row-split">
          <span class="row-line">{`${isReadable ? 'Responded By' : 'Requested To'}: ${by ?? ''}`}</span>
          <time class="row-date">{formattedDate(date ?? null, 'DD-MMM-YY')}</time>
        </span>
        <span class="row-title">{firstMessage(chat)}</span>
      </button>
    </div>
  );
}

const firstMessage = ({ chat_transcript: { error, data } }: PastChat): string =>
  error?.message || decodeHTMLEntity(String(data?.[0]?.question ?? ''));

function openTranscript(chat: PastChat): void {
  openedChat = chat;
  BUS.trigger(events.customers.chatHistory, chat);
  BUS.trigger(events.ui.route, '/customers/chat');
}
