/*
 * Writes the totals of the priced lines into the summary field, then shows or hides the fields
 * that depend on them: the type of training and the two reasons for discounts. A form without a
 * summary field is left untouched.
 */
import { amountOf, rounded, sumOf } from '../../money';
import type { EditableForm } from '../../state_machine/editable_form';
import { currencyOf, pricedLinesOf, shownLinesOf, valueIn } from './order_fields';
import { quotedTrainingExpense } from './training_expense';

const SIGNS: ReadonlyMap<string, string> = new Map([
  ['INR', 'Rs'],
  ['USD', '$'],
]);

/** Sums up the lines of a form that has a summary, and asks for what goes with them. The form isn't published. */
export function summarize(form: EditableForm): void {
  const summary = form.getField('quotation_summary');
  if (!summary) return;
  const lines = pricedLinesOf(form);
  const netAmounts = lines.map(({ netAmount }) => netAmount.value);
  // The price of training counts towards the net amount but not towards the discounts.
  const total = rounded(sumOf([...netAmounts, valueIn(form, 'expense_price')]));
  const discount = rounded(sumOf(lines.map(({ discountValue }) => discountValue)));
  const currency = currencyOf(form);
  const sign = SIGNS.get(currency) ?? currency;
  summary.setValue(`Net amount : ${sign} ${total}, Discounts : ${sign} ${discount}`);

  showOrEmpty(form, 'expense_type', needsTraining(form));
  // The total is compared after rounding, so discounts of 0.2, 0.1 and -0.3 count as none.
  form.getField('quotation_discount_reason')?.define({ state: discount === 0 ? 'off' : 'on' });
  showOrEmpty(form, 'expense_discount_reason', isTrainingDiscounted(form));
}

export const needsTraining = (form: EditableForm): boolean =>
  shownLinesOf(form).some(({ trainingRequired }) => trainingRequired);

function isTrainingDiscounted(form: EditableForm): boolean {
  const price = amountOf(valueIn(form, 'expense_price'));
  // Without a price there is nothing to compare, so no reason is asked for.
  return price?.lt(quotedTrainingExpense(form)) ?? false;
}

function showOrEmpty(form: EditableForm, fieldId: string, isShown: boolean): void {
  const field = form.getField(fieldId);
  field?.define({ state: isShown ? 'on' : 'off' });
  // A hidden field is emptied too, so that an old answer doesn't stay behind it.
  if (!isShown) field?.setValue('');
}
