/*
 * Lays out a year's transactions as a timeline, with the closing balance above and the opening
 * balance below. Nothing is sorted here: the order is that of the answer. Amounts are printed as
 * the texts they came as, behind a rupee sign.
 */
import { TimelineEvent } from '../../lib/views/timeline';
import type { Balance as BalanceRecord, Transaction, YearOfAccounts } from '../models/accounts';

interface Props {
  cards: YearOfAccounts['summary']['cards'];
  detail: YearOfAccounts['detail'];
  year: string | null;
}

/** The transactions of the year, the latest first, between the balances that they led from and to. */
export function Details({ cards, detail: { openingBalance, closingBalance, transactions }, year }: Props) {
  // The opening balance is null until an answer has brought one, so nothing is drawn while
  // loading. This check comes first and also holds back the message below.
  if (!openingBalance) return null;
  // Only an empty list counts as a year without accounts; null cards pass on.
  if (cards?.length === 0) {
    return <p class="card card-body card-lead">No Accounts History for the Financial year {year}</p>;
  }
  return (
    <>
      <Balance data={closingBalance} />
      {transactions.length > 0 ? (
        <ol class="card card-body card-lead">
          {transactions.map((transaction, place) => (
            <TimelineElement key={place} data={transaction} />
          ))}
        </ol>
      ) : (
        <p class="card card-body card-lead">No Transactions for the Financial year {year}</p>
      )}
      <Balance data={openingBalance} />
    </>
  );
}

/**
 * Any other type finds undefined here, and its event is drawn without an outcome.
 */
const OUTCOMES: Readonly<Record<string, 'approved' | 'rejected'>> = { credit: 'approved', debit: 'rejected' };

const TimelineElement = ({ data }: { data: Transaction }) => (
  <TimelineEvent
    date={data.date}
    format={['DD ', 'MMM']}
    outcome={OUTCOMES[data.type]}
    title={data.description}
  >
    <p class="amount">₹{data.amount}</p>
    <p class="row-line wrap">
      Reference Id: <span class="keep">{data.transaction_id}</span>
    </p>
    <p class="row-line">{data.entry_by}</p>
  </TimelineEvent>
);

/**
 * A balance of null draws nothing, so a missing closing balance leaves out just its own card.
 */
const Balance = ({ data }: { data: BalanceRecord | null }) =>
  data && (
    <p class="card card-head">
      <span class="card-title">{data.description}</span>
      <span class="amount">₹{data.amount}</span>
    </p>
  );
