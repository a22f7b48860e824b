/*
 * Renders one note and copes with a record whose parts are missing: a note that isn't an array
 * gives an empty list.
 */
import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import type { TaskNote } from '../models/records';

dayjs.extend(relativeTime);

/** Who wrote a note, how long ago, and its lines. */
export const NotesRenderer = ({ model: { author, created_at, note } }: { model: TaskNote }) => (
  <>
    <b>{author}</b> said <b title={String(created_at ?? '')}>{timeSince(created_at)}</b>:
    <ul class="note-lines">
      {(Array.isArray(note) ? note : []).map((line, place) => (
        <li key={place}>{String(line ?? '')}</li>
      ))}
    </ul>
  </>
);

function timeSince(moment: TaskNote['created_at']): string {
  // dayjs reads undefined as the present moment, so a missing date is turned into NaN. That is
  // invalid and gives an empty text.
  const time = dayjs(moment ?? Number.NaN);
  return time.isValid() ? time.fromNow() : '';
}
