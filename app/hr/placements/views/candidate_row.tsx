import { Mail, Phone, User } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { Candidate } from '../../../context/events/placements';
import { useArrival } from '../../../lib/views/arrival';
import { classes } from '../../../lib/views/classes';
import { assess } from './assess';

/** Somebody who wants to join the company. A tap opens the form for what the user thinks of them. */
export const CandidateRow = memo(({ candidate }: { candidate: Candidate }) => {
  const { candidate_name, role, stream, mobile, mail } = candidate;
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: taps on the button in it, and the keys that press it, arrive here
    <li class={classes('row', useArrival())} onClick={() => open(candidate)}>
      <span class="row-icon" data-ga-category="recruitment" data-ga-action="gd/take_action">
        <User />
      </span>
      <button type="button" class="row-text">
        <span class="row-title">{candidate_name}</span>
        <span class="row-line">{role}</span>
        <span class="row-line">{stream}</span>
        {mobile && (
          <span class="kinds">
            <span>
              <Phone />
              {mobile}
            </span>
          </span>
        )}
        {mail && (
          <span class="kinds">
            <span>
              <Mail />
              {mail}
            </span>
          </span>
        )}
      </button>
    </li>
  );
});

function open(candidate: Candidate): void {
  BUS.trigger(events.ui.route, '/hr/placements/gd_take_action');
  assess(candidate);
}
