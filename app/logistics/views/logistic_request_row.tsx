import { memo } from 'preact/compat';
import type { LogisticRequest } from '../../context/events/logistics';
import { formattedDate } from '../../lib/dates';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import { type LogisticStatus, statusOf } from '../models/logistic_status';
import { materialsIn } from '../models/materials';
import './logistics.css';

const STRIPS: Readonly<Record<LogisticStatus, { text?: string; color: string }>> = {
  pending: { text: 'pdng', color: 'p3' },
  sent: { text: 'sent', color: 'p5' },
  acknowledged: { text: 'ack', color: 'acknowledged' },
  unknown: { color: 'blank-strip' },
};

interface Props {
  request: LogisticRequest;
  /** Opens the sheet about it. */
  showMore: (request: LogisticRequest) => void;
}

/** How far a request has come, its day, and what was asked for. */
export const LogisticRequestRow = memo(({ request, showMore }: Props) => {
  const { text, color } = STRIPS[statusOf(request)];
  return (
    <li class={classes('row', useArrival())}>
      <span class={`strip ${color}`}>{text}</span>
      <button type="button" class="row-text request" onClick={() => showMore(request)}>
        <span class="row-date">{formattedDate(request.requested_date)}</span>
        <span class="row-line two caps">{materialsIn(request)}</span>
      </button>
    </li>
  );
});
