/*
 * Turns one audit entry into an event of the timeline, with links to its files and a line on who
 * did what. The status is looked up in lower case, so "Booked" counts as approved, while an
 * unlisted or missing one gives no outcome. A link shows the part of its address after the last
 * slash.
 */
import { formattedDate } from '../../../lib/dates';
import { decodeHTMLEntity } from '../../../lib/values';
import { TimelineEvent } from '../../../lib/views/timeline';
import type { AuditEntry } from '../models/booking_detail';
import { FileLink } from './file_link';

/** How the statuses that say so have ended. */
const OUTCOMES: Readonly<Record<string, 'approved' | 'rejected'>> = {
  approved: 'approved',
  booked: 'approved',
  rejected: 'rejected',
  cancelled: 'rejected',
};

/** What has happened to a request at one time. */
export function BookingEvent({ entry }: { entry: AuditEntry }) {
  const { datetime, title, ticket, by, description, status } = entry;
  // Wrapping and flattening accepts an array as well as a lone string; null becomes [null], which
  // the filter empties.
  const files = [ticket].flat().filter((address) => typeof address === 'string');
  return (
    <TimelineEvent
      date={datetime}
      outcome={OUTCOMES[String(status).toLowerCase()]}
      title={title}
      foot={formattedDate(datetime, 'DD/MM/YY, hh:mm a')}
    >
      {files.map((address) => (
        <p key={address}>
          <FileLink address={address}>{address.split('/').pop()}</FileLink>
        </p>
      ))}
      <p class="row-line wrap as-written">
        {by && `${by}: `}
        {decodeHTMLEntity(description)}
        {status && <span class="keep"> -&gt; {status}</span>}
      </p>
    </TimelineEvent>
  );
}
