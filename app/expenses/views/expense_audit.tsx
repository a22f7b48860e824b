/*
 * Draws one month of the audit as a row, with its status and a line that sums up the amounts by
 * type of claim. A tap hands the whole record to the caller, which decides how the trail is shown.
 */
import { memo } from 'preact/compat';
import type { ExpenseAuditMonth } from '../../context/events/expenses';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import { isSome } from './amounts';
import { TYPES } from './expense_types';
import '../../lib/views/date_block.css';

interface Props {
  audited: ExpenseAuditMonth;
  showTrail: (audited: ExpenseAuditMonth) => void;
}

/** One month of claims: how far their audit is, and what was claimed and approved. */
export const ExpenseAudit = memo(({ audited, showTrail }: Props) => (
  <li class={classes('row', useArrival())}>
    <span class="row-day">
      <b>{audited.month && String(audited.month).padStart(2, '0')}</b>
    </span>
    <button type="button" class="row-text" onClick={() => showTrail(audited)}>
      <span class="row-title">{audited.status}</span>
      <span class="row-line wrap">{summaryLine(audited.summary)}</span>
    </button>
  </li>
));

/** The amounts by type of claim, such as "outst (1200/1000), local (300/-)". */
const summaryLine = (summary: ExpenseAuditMonth['summary']): string =>
  Object.entries(summary ?? {})
    .filter(([, amounts]) => isSome(amounts?.claimed))
    .map(([type, amounts]) => {
      // An approved amount of 0 is written like a missing one: 300 claimed and 0 approved gives
      // "local (300/-)". Types with nothing claimed have been filtered out before, and a type
      // without a short name appears under its own key.
      const approved = isSome(amounts?.approved) ? amounts?.approved : '-';
      return `${TYPES[type] ?? type} (${amounts?.claimed}/${approved})`;
    })
    .join(', ');
