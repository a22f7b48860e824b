/*
 * Takes a comment for a closed ticket and raises the event that reopens it. The text is not kept
 * in the component but in the reopening state, under the ticket's id: typing raises writeComments,
 * and the new text comes back through the props. So each ticket has its own text and its own
 * loading mark, and one can be written while another is being sent.
 */
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { SupportTicket } from '../../context/events/ticket_entry';
import { includesId } from '../../lib/forms/choices';
import { EntryField } from '../../lib/forms/entry_field';
import { LatestReleasesHeader } from '../../lib/views/latest_releases_header';
import { Loader } from '../../lib/views/loader';
import { entriesToSend, SubmitButton } from '../../lib/views/submit_button';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import { isDetour } from '../../mixins/way_back';
import { type ReopeningState, reopeningOf, writeComments } from '../models/ticket_reopening';
import { NoTicket } from './no_ticket';

interface Props {
  ticket: SupportTicket | null;
  reopening: ReopeningState;
}

/** Asks why a closed ticket is to be reopened. */
export function TicketReopen({ ticket: inHand, reopening }: Props) {
  const about = inHand ? reopeningOf(inHand.id) : '';
  // The page goes by the ticket that the hook returns, not by the one in hand.
  const ticket = useRecordOfPage({ subject: inHand, about }, (before) =>
    BUS.trigger(events.ticketEntry.updateSelected, before),
  );
  return ticket ? <Reason id={ticket.id} reopening={reopening} /> : <NoTicket />;
}

function Reason({ id, reopening }: { id: string; reopening: ReopeningState }) {
  // The effect does nothing but return its cleanup, which clears the text when the page is left or
  // the id changes, except on a detour. Without [id] it would run after each render, and so wipe
  // the text at every letter typed.
  useLayoutEffect(
    () => () => {
      if (!isDetour()) BUS.trigger(writeComments, id, '');
    },
    [id],
  );
  const loading = includesId(reopening.loading, id);
  const comments = reopening.comments[id] ?? '';
  // Nothing is trimmed, so a single space is valid, and just an empty text is refused.
  const valid = Boolean(comments);
  const messages = valid ? [] : ['* Comments are required'];
  return (
    <>
      <LatestReleasesHeader title="Tell us why" />
      {loading && <Loader saving />}
      <main class="page">
        <form class="cards">
          <EntryField entry={{ name: 'comments', value: comments, valid, messages }}>
            {(notes) => (
              <label class="box">
                <textarea
                  {...notes}
                  class="input"
                  rows={4}
                  placeholder="comments"
                  value={comments}
                  onInput={({ currentTarget }) => BUS.trigger(writeComments, id, currentTarget.value)}
                />
                <span class="field-label">comments</span>
              </label>
            )}
          </EntryField>
          <SubmitButton
            form={entriesToSend(valid ? [] : ['comments'], loading)}
            class="button"
            onSubmit={() => BUS.trigger(events.ticketEntry.reOpen, comments)}
          >
            {() => 'REOPEN'}
          </SubmitButton>
        </form>
      </main>
    </>
  );
}
