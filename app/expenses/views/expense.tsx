import { memo } from 'preact/compat';
import type { ExpenseClaim } from '../../context/events/expenses';
import { durationInDays } from '../../lib/dates';
import { isFlagged } from '../../lib/values';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import { DateBlock } from '../../lib/views/date_block';
import { rupees } from './amounts';
import { ClaimKinds } from './claim_kinds';
import { TYPES } from './expense_types';
import { openClaim } from './open_claim';

interface Props {
  claim: ExpenseClaim;
  /** Whether the user may change claims at all. */
  mayEdit: boolean;
}

/** Green, red and amber, by the claim's `linked`. */
const COLORS: Readonly<Record<number, string>> = { 1: 'p5', 2: 'p1', 3: 'p3' };

/** A claim of the user. A tap opens its form, as long as the claim can be changed. */
export const Expense = memo(({ claim, mayEdit }: Props) => {
  const { type, linked, start_datetime: start, end_datetime: end, location, claims, amount } = claim;
  const isOpen = isFlagged(claim.editable);
  const open = isOpen && mayEdit ? () => openClaim(claim) : undefined;
  const Text = open ? 'button' : 'div';
  const days = durationInDays(start ?? null, end ?? null);
  return (
    <li class={classes('row', useArrival(), !isOpen && 'shut')}>
      <span class={classes('strip', COLORS[linked ?? 0])}>{TYPES[type]}</span>
      <DateBlock date={start}>{Number.isNaN(days) ? null : `${days}d`}</DateBlock>
      <Text class="row-text" onClick={open}>
        <span class="row-split">
          <span class="row-title">{location}</span>
          <span class="amount">{rupees(amount)}</span>
        </span>
        <ClaimKinds claims={Array.isArray(claims) ? claims : []} />
      </Text>
    </li>
  );
});
