import { render } from 'preact';
import { act } from 'preact/test-utils';
import { beforeEach, expect, test, vi } from 'vitest';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { type CustomersState, NO_CUSTOMERS } from '../../../customer_details/models/customers_state';
import { CustomerDoAction } from '../../../customer_details/views/customer_do_action';
import { CustomerEdit } from '../../../customer_details/views/customer_edit';
import { FormStateMachine } from '../../state_machine/form_state_machine';
import { formOf } from '../../state_machine/scenario';

const page = document.createElement('div');
const askedForAppointments = vi.fn();
beforeEach(() => {
  act(() => render(null, page));
  document.body.replaceChildren(page);
  BUS.unbind(events.customers.getExistingAppointments);
  BUS.bind(events.customers.getExistingAppointments, askedForAppointments);
  askedForAppointments.mockClear();
});

const machine = new FormStateMachine({ path: '', submitPath: '', bus: BUS });
machine.init({ data: formOf({ remarks: { type: 'text_block', label: 'Remarks' } }) });
const form = machine.getState();

/** The customer book with both forms open for a customer who has one appointment. */
function book(custId: string, more: Partial<typeof form> = {}): CustomersState {
  const summary = { Training: [{ appointment_name: 'Training', date: '2026-03-04 10:00:00' }] };
  const detail = { ...NO_CUSTOMERS.expel.detail, existingAppointments: { count: 1, summary } };
  const customerSummary = { cust_id: custId, cust_name: `Shop ${custId}` };
  return {
    expel: { ...NO_CUSTOMERS.expel, customerSummary, detail },
    digest: { ...NO_CUSTOMERS.digest, actionable: { ...form, ...more }, editable: { ...form, ...more } },
  };
}

const takeAction = (customers: CustomersState) =>
  act(() => render(<CustomerDoAction customers={customers} masterStore={{}} />, page));
const save = () => page.querySelector<HTMLButtonElement>('[aria-label="Save"]');

test('what is being typed about one customer is not in the form of the next', () => {
  takeAction(book('C-1'));
  const remarks = () => page.querySelector('textarea') as HTMLTextAreaElement;
  remarks().focus();
  remarks().value = 'Met the owner';
  act(() => void remarks().dispatchEvent(new Event('input', { bubbles: true })));
  takeAction(book('C-1', { loading: true }));
  expect(remarks().value).toBe('Met the owner');
  takeAction(book('C-2'));
  expect(remarks().value).toBe('');
});

test('a form is saved once, when it is valid and not on its way', () => {
  const saved = vi.fn();
  BUS.bind(events.customers.take_action, saved);
  takeAction(book('C-1', { validations: { ...form.validations, model: false } }));
  save()?.click();
  takeAction(book('C-1', { loading: true }));
  save()?.click();
  takeAction(NO_CUSTOMERS);
  save()?.click();
  expect(saved).not.toHaveBeenCalled();
  takeAction(book('C-1'));
  save()?.click();
  expect(saved.mock.calls).toEqual([[book('C-1').expel.customerSummary]]);
});

test('only whoever takes action is told what is booked already', () => {
  act(() => render(<CustomerEdit customers={book('C-1')} masterStore={{}} options={{}} />, page));
  expect(page.textContent).not.toContain('Existing Appointments');
  expect(askedForAppointments).not.toHaveBeenCalled();
  takeAction(book('C-1'));
  expect(page.textContent).toContain('Existing Appointments - 1');
  expect(askedForAppointments).toHaveBeenCalledOnce();
});
