/*
 * Shows the steps of an audit in a sheet, in the order in which they are given. Closing is left to
 * the caller: a swipe and the sheet's own handler both end in the same callback.
 */
import type { AuditStep } from '../../context/events/expenses';
import { formattedDate } from '../../lib/dates';
import { decodeHTMLEntity } from '../../lib/values';
import { MoreDetails } from '../../lib/views/more_details';
import { useTitleSwipe } from '../../lib/views/title_swipe';
import '../../lib/views/pair.css';

interface Props {
  /**
   * Steps are keyed by their place, so they should only be drawn from a list whose order stands.
   * Their comments have HTML entities decoded before they are shown.
   */
  steps: readonly AuditStep[];
  close: () => void;
}

/** What has happened to the claims of a month so far. */
export function AuditTrail({ steps, close }: Props) {
  const swipes = useTitleSwipe(close);
  return (
    <div {...swipes}>
      <MoreDetails title="Audit Trail" actions={[]} closeHandler={close}>
        <ul>
          {steps.map(({ status, date, comments }, place) => (
            <li key={place} class="pair under">
              <span class="row-split">
                <b>{status}</b>
                <time class="row-date">{formattedDate(date, 'DD, MMM hh:mm a')}</time>
              </span>
              <p class="as-written">{decodeHTMLEntity(comments)}</p>
            </li>
          ))}
        </ul>
      </MoreDetails>
    </div>
  );
}
