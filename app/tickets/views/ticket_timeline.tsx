/*
 * Shows the comments of a ticket as a timeline, in the order in which the ticket holds them.
 * Without comments there is no section at all, not even its heading.
 */
import type { SupportTicket, TicketComment } from '../../context/events/ticket_entry';
import { formattedDate } from '../../lib/dates';
import { decodeHTMLEntity, recordsIn } from '../../lib/values';
import { RichText } from '../../lib/views/rich_text';
import { TimelineEvent } from '../../lib/views/timeline';
import './ticket_timeline.css';

/** What was written about a ticket. */
export function TicketTimeline({ ticket }: { ticket: SupportTicket }) {
  const comments = recordsIn<TicketComment>(ticket.assure_comments);
  if (comments.length === 0) return null;
  return (
    <section class="card">
      <h2 class="card-head">TICKET TIMELINE:</h2>
      <ol class="card-body">
        {comments.map((comment, place) => (
          <Comment key={place} comment={comment} />
        ))}
      </ol>
    </section>
  );
}

const Comment = ({ comment: { datetime, by, comment, status } }: { comment: TicketComment }) => (
  <TimelineEvent
    date={datetime}
    outcome={outcomeOf(status)}
    title={by}
    foot={formattedDate(datetime, 'DD/MM/YY, hh:mm a')}
  >
    <div class="row-line wrap comment">
      <RichText markup={decodeHTMLEntity(comment)} />
      {status && ` - ${status}`}
    </div>
  </TimelineEvent>
);

/**
 * The case of the letters does not matter: 'Closed' and 'closed' both give 'approved', whereas
 * 'Open' or any other text gives 'pending'. A null, missing or empty status gives undefined, and
 * the comment then shows no status after its text either.
 */
function outcomeOf(status: string | null | undefined): 'approved' | 'pending' | undefined {
  if (!status) return undefined;
  return status.toLowerCase() === 'closed' ? 'approved' : 'pending';
}
