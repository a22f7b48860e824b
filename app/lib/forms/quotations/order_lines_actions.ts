import type { Constructor } from '../../../mixins/deferrable';
import type { FormStateMachine } from '../../state_machine/form_state_machine';
import { ChangingCheck } from './changing_check';
import { currencyOf, orderFieldsOf, taxModeOf } from './order_fields';
import type { Id } from './order_records';
import { summarize } from './order_summary';
import type { Orders } from './orders';
import { paymentCheck } from './payment_check';
import { transformTaxStringToCode } from './taxes';
import { quotedTrainingExpense } from './training_expense';

const LICENCES = 'quotation_license_order';
const UPGRADATIONS = 'quotation_upgradation_order';

/** Gives a form what can be done with its order lines, and has the fields around them follow. */
export function OrderLinesActions<Base extends Constructor<FormStateMachine>>(base: Base) {
  abstract class FormWithOrderLines extends base {
    private readonly paymentCheck = new ChangingCheck(3);

    addOrder(orderType: string): void {
      this.change<Orders>(orderType, (orders) => {
        orders.add(currencyOf(this));
        orders.refreshOrders(taxModeOf(this));
      });
    }

    putOrder(orderType: string, lineIndex: number, key: string, value: unknown): void {
      this.change<Orders>(orderType, (orders) => {
        orders.put(lineIndex, key, value);
        summarize(this);
      });
    }

    deleteOrder(orderType: string, lineIndex: number): void {
      this.change<Orders>(orderType, (orders) => {
        const serverType = orders.getState().items[lineIndex]?.serverTypeId;
        orders.delete(lineIndex);
        if (orderType === LICENCES || orderType === UPGRADATIONS) this.refreshCards(serverType);
        summarize(this);
      });
    }

    /** Takes up the lines of a saved order, which the form's definition brings. */
    setInstallationValues(): void {
      for (const { object, orders } of orderFieldsOf(this)) {
        orders.putLines(currencyOf(this), taxModeOf(this), object.value);
      }
      this.refreshSummary();
    }

    /** Taxes every line in another way, also those that are hidden. */
    refreshOrders(taxMode: unknown): void {
      for (const { orders } of orderFieldsOf(this)) orders.refreshOrders(transformTaxStringToCode(taxMode));
      this.refreshSummary();
    }

    refreshSummary(): void {
      summarize(this);
      this.publish();
    }

    /** Puts in what training is charged: the given price or, without one, that of the chosen training. */
    updateExpensePrice(price?: unknown): void {
      this.getField('expense_price')?.setValue(price || quotedTrainingExpense(this));
      this.publish();
    }

    /** Has the type of payment say how much of the order amount has to be put to use. */
    afterPaymentUpdate(paymentType: unknown): void {
      const utilized = this.getField('amount_utilize');
      const orderAmount = this.getField('order_amount')?.object.value;
      if (utilized) this.paymentCheck.change(utilized, paymentCheck(paymentType, orderAmount));
      this.publish();
    }

    override takeUpUnsaved(): void {
      super.takeUpUnsaved();
      if (this.unsaved?.read().answers.length) this.refreshOrders(taxModeOf(this));
    }

    /** The server that a licence was sold for has gone from the order. */
    private refreshCards(serverType: Id | null | undefined): void {
      this.change<Orders>(LICENCES, (licences) => {
        for (const [index, { requiredServerType }] of licences.getState().items.entries()) {
          const isLost = requiredServerType.some((type) => type === serverType);
          if (isLost) licences.put(index, 'mappedServer', null);
        }
      });
    }
  }
  return FormWithOrderLines;
}
