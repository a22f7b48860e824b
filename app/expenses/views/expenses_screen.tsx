import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { MasterLists } from '../../master/master_lists';
import type { ExpensesState } from '../models/expenses';
import { ClaimForm } from './claim_form';
import { useWrongDatesAlert } from './claim_rules';
import { ExpensesList } from './expenses_list';

interface Props extends Pick<ExpensesState, 'lists' | 'claim'> {
  /** That of the route. */
  action: string | undefined;
  masterStore: MasterLists;
}

/** The claims, and the form for one of them. The list keeps its place while the form is open. */
export function ExpensesScreen({ action, lists, claim, masterStore }: Props) {
  const isFormShown = action === 'action';
  useEffect(() => BUS.trigger(events.expenses.list), []);
  useWrongDatesAlert(isFormShown, claim.digest.actionable?.formElements);
  return (
    <>
      <ExpensesList list={lists} shown={action === 'index'} />
      {isFormShown && <ClaimForm state={claim} masterStore={masterStore} />}
    </>
  );
}
