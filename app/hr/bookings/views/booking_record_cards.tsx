/*
 * Lays out a loaded request as a timeline, its details and its members. The lists pass through
 * recordsIn before they are drawn, as the record may lack them or hold null. The timeline and the
 * members vanish when empty, whereas the card of details stays even without rows. A detail of type
 * "link" becomes a download button, and other values are shown as text.
 */
import type { ComponentChildren } from 'preact';
import { recordsIn } from '../../../lib/values';
import { Pair } from '../../../lib/views/pair';
import type { AuditEntry, BookingMember, BookingRecord, PreviewItem } from '../models/booking_detail';
import { BookingEvent } from './booking_event';
import { FileLink } from './file_link';
import { Member } from './member';
import './bookings.css';

/** All that is known of a request. */
export function BookingRecordCards({ booking }: { booking: BookingRecord }) {
  // The entries of these lists carry no id, so their place serves as the key; that holds as long
  // as a list is replaced as a whole and its rows keep no state.
  const audit = recordsIn<AuditEntry>(booking.audit);
  const members = recordsIn<BookingMember>(booking.members);
  return (
    <>
      {audit.length > 0 && (
        <Card title="BOOKING TIMELINE:">
          <ol class="card-body">
            {audit.map((entry, place) => (
              <BookingEvent key={place} entry={entry} />
            ))}
          </ol>
        </Card>
      )}
      <Card title="BOOKING DETAILS:">
        <dl class="card-body">
          {recordsIn<PreviewItem>(booking.preview).map(({ label, value, type }, place) => (
            <Pair key={place} label={label}>
              {type === 'link' ? <FileLink address={value}>Download</FileLink> : value}
            </Pair>
          ))}
        </dl>
      </Card>
      {members.length > 0 && (
        <Card title="PASSENGERS/GUESTS:">
          <ul class="card-body">
            {members.map((member, place) => (
              <Member key={place} member={member} />
            ))}
          </ul>
        </Card>
      )}
    </>
  );
}

const Card = ({ title, children }: { title: string; children: ComponentChildren }) => (
  <section class="card booking-card">
    <h2 class="card-head">{title}</h2>
    {children}
  </section>
);
