/*
 * Shows one customer's accounts for a financial year, or a note with a way back when there is no
 * customer. The view keeps no accounts itself: it triggers events on the bus, the model loads and
 * changes its state, and the new state comes back as props. Changing the year, retrying and
 * returning to an earlier customer share one loading step.
 */
import { Wallet } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { EmptyState } from '../../lib/views/empty_state';
import { Filter } from '../../lib/views/filter';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import { router } from '../../routes';
import type { AccountSummaryState } from '../models/account_summary';
import './account_summary.css';
import { AccountSummaryHeader } from './account_summary_header';
import { Details } from './details';
import { PageToggle } from './page_toggle';
import { SummaryCards } from './summary_cards';
import { YearChoice } from './year_choice';

const NOT_LOADED = 'Could not load the accounts. Check the network and try again.';

interface Props {
  accountSummary: AccountSummaryState['expel'];
  /** Whether the transactions are to be seen, in place of the figures. */
  moreDetailVisible: boolean;
}

/**
 * Names the page that is open, so that the model reloads the accounts without routing to the
 * summary. Someone reading the transactions therefore stays with them.
 */
const load = ({ moreDetailVisible }: Props) =>
  BUS.trigger(events.accountSummary.summary, moreDetailVisible ? 'detail' : 'summary');

/** The accounts of the customer whom the page is about. */
export function AccountSummary(props: Props) {
  // The customer is put back before loading, since the model sends nothing without one. Doing so
  // also clears the chosen year, and the server is asked for its own choice.
  const customer = useRecordOfPage({ subject: props.accountSummary.selectedCustomer }, (before) => {
    BUS.trigger(events.accountSummary.updateCustData, before);
    load(props);
  });
  return (
    <>
      <AccountSummaryHeader details={customer} />
      {customer ? <YearOfAccounts {...props} /> : <NoCustomer />}
    </>
  );
}

/** What there is of one financial year, and the way to the other years. */
function YearOfAccounts(props: Props) {
  const { accountSummary, moreDetailVisible } = props;
  const { filters, loading, summary, detail } = accountSummary;
  // Hidden while loading, so no other year can be picked during a question. After a failed or
  // empty year the known years are still in the state, and the choice returns.
  const canChoose = !loading && filters.years.length > 0;
  // Takes the filter's close function first and the year later. The year must be stored before
  // load(), because the model reads it from its state when it builds the request.
  const chooseYear = (close: () => void) => (year: string) => {
    BUS.trigger(events.accountSummary.updateFilter, year);
    load(props);
    close();
  };
  // Cards that are null once loading has ended mean that no answer was received, and bring up the
  // retry note. An empty list is an answer, and gets its own message further down.
  return (
    <>
      {loading && <Loader />}
      <main class="page">
        {canChoose && (
          <Filter isSet={false}>
            {(close) => <YearChoice filterData={filters} onChange={chooseYear(close)} />}
          </Filter>
        )}
        <div class="cards accounts">
          {canChoose && (
            <>
              <PageToggle active={moreDetailVisible ? 'detail' : 'summary'} />
              <h2 class="cards-head">Financial year {filters.selectedYear}</h2>
            </>
          )}
          {!loading && !summary.cards && <RetryNote message={NOT_LOADED} retry={() => load(props)} />}
          {moreDetailVisible ? (
            <Details cards={summary.cards} detail={detail} year={filters.selectedYear} />
          ) : (
            <SummaryCards summary={summary} year={filters.selectedYear} />
          )}
        </div>
      </main>
    </>
  );
}

/** So it is when the app was opened at this address. */
const NoCustomer = () => (
  <main class="page">
    <EmptyState icon={Wallet}>
      There is no customer here.
      <button type="button" class="button quiet" onClick={() => router.back()}>
        Go back
      </button>
    </EmptyState>
  </main>
);
