import { useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { SupportTicket } from '../../context/events/ticket_entry';
import { EntryField } from '../../lib/forms/entry_field';
import { classes } from '../../lib/views/classes';
import { LatestReleasesHeader } from '../../lib/views/latest_releases_header';
import { Loader } from '../../lib/views/loader';
import { NoTicket } from './no_ticket';

interface Props {
  ticket: SupportTicket | null;
  /** A ticket is being reopened. */
  loading: boolean;
}

/** Asks why a closed ticket is to be reopened. */
export function TicketReopen({ ticket, loading }: Props) {
  const [comments, setComments] = useState('');
  if (!ticket) return <NoTicket />;
  const messages = comments ? [] : ['* Comments are required'];
  const submit = (event: Event) => {
    event.preventDefault();
    BUS.trigger(events.ticketEntry.reOpen, comments);
  };
  return (
    <>
      <LatestReleasesHeader title="Tell us why" />
      {loading && <Loader saving />}
      <main class="page">
        <form class="cards" onSubmit={submit}>
          <EntryField entry={{ value: comments, valid: Boolean(comments), messages }}>
            {(notes) => (
              <label class="box">
                <textarea
                  {...notes}
                  class="input"
                  rows={4}
                  placeholder="comments"
                  value={comments}
                  onInput={({ currentTarget }) => setComments(currentTarget.value)}
                />
                <span class="field-label">comments</span>
              </label>
            )}
          </EntryField>
          <button type="submit" class={classes('button', !comments && 'disabled')} disabled={!comments}>
            REOPEN
          </button>
        </form>
      </main>
    </>
  );
}
