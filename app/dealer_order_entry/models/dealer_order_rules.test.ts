/*
 * Checks that an unfinished order is whole again when its form is reopened. The first scenario
 * adds a line, answers and writes its unsaved answers; the second is built from the same fields
 * and must show the training, the limit and the disabled field without any new answer.
 */
import { expect, test } from 'vitest';
import { OrderScenario } from '../../lib/forms/quotations/order_scenario';
import { writeUnsavedAnswers } from '../../lib/state_machine/unsaved_answers';
import { DealerOrderRules } from './dealer_order_rules';

const SERVICES = 'quotation_service_order';

test('an unfinished order has its training after a restart, and its limit', async () => {
  const open = async () => {
    const fields = {
      order_type: {},
      [SERVICES]: {},
      required_product_delivery: {},
      expense_type: {},
      order_amount: {},
      advance_amount: { value: '900' },
    };
    // A price of 1000 is above the advance of 900, so the limit is broken from the first line on.
    const products = [{ id: 2, list_price: 1000, training_required: true }];
    const form = new OrderScenario(fields, { service_product_list: products }, DealerOrderRules);
    // Both openings use the same id, under which the second is to find the answers of the first.
    await form.open({ id: '7', data: form.definition });
    return form;
  };
  const { form } = (await open()).add(2);
  form.answer('order_type', 'services');
  form.answer('expense_type', '3');
  writeUnsavedAnswers();

  const reopened = await open();
  reopened.expectValue('required_product_delivery', 'Yes').expectValue('expense_type', '3');
  reopened.expectMessage('order_amount', 'Order amount greater than Advance Amount');
  expect(reopened.shown('required_product_delivery').object.disabled).toBe(true);
});
