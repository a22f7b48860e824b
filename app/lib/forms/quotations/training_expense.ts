import { amountOf, rounded, sumOf } from '../../money';
import type { EditableForm } from '../../state_machine/editable_form';
import { recordsIn } from '../../values';
import { isSameId } from '../choices';
import { currencyOf, taxModeOf, valueIn } from './order_fields';
import type { Figure, Id, TaxRates } from './order_records';
import { taxesIn, withPercent } from './taxes';

/** What one kind of training costs, by where it is held. */
interface TrainingExpense extends TaxRates {
  readonly expense_id: Id;
  /** With tax, in rupees and in dollars. */
  readonly net_rate?: Figure;
  readonly usd_price?: Figure;
  /** Without tax, in rupees. */
  readonly list_price?: Figure;
}

function chosenExpense(form: EditableForm): TrainingExpense | undefined {
  const expenses = recordsIn<TrainingExpense>(form.getState().local.expense_product_list);
  return expenses.find(({ expense_id }) => isSameId(expense_id, valueIn(form, 'expense_type')));
}

/** What the chosen training costs in a quotation. */
export function quotedTrainingExpense(form: EditableForm): number {
  const expense = chosenExpense(form);
  const price = currencyOf(form) === 'USD' ? expense?.usd_price : expense?.net_rate;
  return amountOf(price)?.toNumber() ?? 0;
}

/** What the chosen training costs in a partner's or dealer's order. */
export function orderedTrainingExpense(form: EditableForm): number {
  // Its price without tax is one in rupees.
  if (currencyOf(form) === 'USD') return quotedTrainingExpense(form);
  const expense = chosenExpense(form);
  const price = amountOf(expense?.list_price);
  if (!expense || !price) return 0;
  const rates = Object.values(taxesIn(taxModeOf(form), expense));
  return rounded(price.times(withPercent(sumOf(rates))));
}
