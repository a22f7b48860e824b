/*
 * Draws the claims of the chosen month below a filter for another one. It doesn't load anything
 * when it appears: the screen around it asks for the claims, and this list only sends events for
 * reloading, for the next page and for a new month. Everything shown comes back through the state
 * it is given.
 */
import { ReceiptIndianRupee } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { MonthOfYear } from '../../context/events/arguments';
import { months } from '../../lib/dates';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { UserAuthorization } from '../../lib/user_authorization';
import { classes } from '../../lib/views/classes';
import { Filter } from '../../lib/views/filter';
import { MonthChoice } from '../../lib/views/month_choice';
import { RowList } from '../../lib/views/row_list';
import type { ExpensesState } from '../models/expenses';
import { Expense } from './expense';

const { list: load, pagination, filter: chooseMonth } = events.expenses;

interface Props {
  list: ExpensesState['lists'];
  /** Rows and place in the list wait for the way back from the form. */
  shown: boolean;
}

/** The user's claims of one month. */
export function ExpensesList({ list, shown }: Props) {
  // Asked once for the whole list. A row opens its form only if this holds and the claim itself is
  // still editable.
  const mayEdit = UserAuthorization.authorized('expenses', 'write');
  const { month, year } = list.filter;
  // The ids of months are compared as texts, so the filter's month is made one first; a number
  // would match none of them under strict equality.
  const monthInWords = `${months().find(({ id }) => id === String(month))?.name} ${year}`;
  // Takes the filter's close function first and the chosen month later, so the filter is closed
  // before the event goes out.
  const choose = (close: () => void) => (chosen: MonthOfYear) => {
    close();
    BUS.trigger(chooseMonth, chosen, true);
  };
  return (
    <main class={classes('page fill', !shown && 'hidden')} {...useMenuSwipe()}>
      <RowList
        list={list}
        rows={list.expenses}
        nextPage={pagination.next}
        reload={load}
        shown={shown}
        icon={ReceiptIndianRupee}
        empty="No Expenses yet!"
        head={
          <>
            <Filter isSet={Boolean(month && year)} choice={monthInWords}>
              {(close) => <MonthChoice chosen={list.filter} onChoose={choose(close)} />}
            </Filter>
            <h2 class="group-head">{monthInWords}</h2>
          </>
        }
      >
        {(claim) => <Expense key={claim.id} claim={claim} mayEdit={mayEdit} />}
      </RowList>
    </main>
  );
}
