import { useLayoutEffect, useRef, useState } from 'preact/hooks';
import type { EventName } from '../../../../context/bus';
import type { DetailPage } from '../../../../context/events/arguments';
import type { Paged, PastChat } from '../../detail_groups';
import { ChatSummary } from '../chat_summary';
import { PagedGroup } from './paged_group';

/** The chat whose transcript was opened last, until a detail is shown again. */
let openedChat: PastChat | undefined;

export function forgetOpenedChat(): void {
  openedChat = undefined;
}

function rememberChat(chat: PastChat): void {
  openedChat = chat;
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
          <div key={chat.chat_id} class="row chat-row">
            <ChatSummary chat={chat} datePattern="DD-MMM-YY" onOpen={rememberChat} />
          </div>
        ))}
      </div>
    </PagedGroup>
  );
}
