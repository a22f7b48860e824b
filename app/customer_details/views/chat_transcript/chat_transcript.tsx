/*
 * Shows a past chat, from the opening question down to the last line. ChatTranscript settles which
 * chat belongs to the page, and Transcript splits its entries into the opening and the lines after
 * it. noticesIn looks at those lines together and answers by place, and that answer decides
 * whether a line is drawn as a notice or as a bubble.
 */
import { useMemo } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { PastChat } from '../../../lib/customers/detail_groups';
import { decodeHTMLEntity } from '../../../lib/values';
import { LatestReleasesHeader } from '../../../lib/views/latest_releases_header';
import { useRecordOfPage } from '../../../lib/views/use_record_of_page';
import type { CustomersState } from '../../models/customers_state';
import './chat_transcript.css';
import { type ChatLine, type ChatOpening, noticesIn } from './chat_entries';
import { ChatFoot, ChatTranscriptLine } from './chat_line';

interface Props {
  customers: CustomersState;
}

/** What was said in a past chat of a customer. */
export function ChatTranscript({ customers: { expel } }: Props) {
  // The callback sends the chat that the page was about before out again as the chat history.
  const chat = useRecordOfPage({ subject: expel.chatHistory }, (before) =>
    BUS.trigger(events.customers.chatHistory, before),
  );
  return (
    <>
      <LatestReleasesHeader title="chat history" />
      <main class="page chat">{chat && <Transcript chat={chat} />}</main>
    </>
  );
}

export function Transcript({ chat: { chat_id, chat_transcript } }: { chat: PastChat }) {
  const { opening, lines, notices } = useMemo(() => {
    // The server sends a list that has gaps as a record by place.
    const entries = Object.values(chat_transcript.data ?? []).filter(Boolean);
    // Gaps are gone by now, so the opening is the first entry that exists. Without data there is
    // neither an opening nor a line.
    const [opening, ...lines] = entries as readonly [ChatOpening?, ...ChatLine[]];
    return { opening, lines, notices: noticesIn(lines) };
  }, [chat_transcript]);
  // A notice with empty text still counts as one, so the check below is for undefined.
  return (
    <>
      {opening && (
        <div class="bubble">
          <p class="as-written">{decodeHTMLEntity(opening.question ?? '')}</p>
          <ChatFoot
            name={opening.visitor_name}
            time={opening.chatinitiated_time}
            pattern="DD-MM-YYYY h:mm:ss"
          />
        </div>
      )}
      {lines.map((line, place) =>
        notices[place] === undefined ? (
          <ChatTranscriptLine key={place} chat={line} chatId={chat_id} />
        ) : (
          <p key={place} class="chat-notice">
            {notices[place]}
          </p>
        ),
      )}
    </>
  );
}
