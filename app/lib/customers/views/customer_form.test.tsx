/*
 * Tests the page with a form about one customer, both for taking action and for editing. Each test
 * wraps a form state in a customer book, renders that into one shared element, and then reads
 * either the page or the calls that spies received over `BUS`. Rendering again into the same
 * element updates the mounted tree, so a test can watch one form give way to another.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { beforeEach, expect, test, vi } from 'vitest';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { CustomerSummary } from '../../../context/events/arguments';
import { type CustomersState, NO_CUSTOMERS } from '../../../customer_details/models/customers_state';
import { CustomerDoAction } from '../../../customer_details/views/customer_do_action';
import { CustomerEdit } from '../../../customer_details/views/customer_edit';
import { routingState } from '../../../routes';
import { presentPlace, showPage, showRecord } from '../../page_history';
import { FormStateMachine } from '../../state_machine/form_state_machine';
import { formOf } from '../../state_machine/scenario';
import type { FormState } from '../../state_machine/types';

vi.mock('../../sidebar/menu_swipe', () => ({ useMenuSwipe: () => ({}) }));

const page = document.createElement('div');
const askedForAppointments = vi.fn();
beforeEach(() => {
  // A page that the router hasn't drawn is about nothing.
  showPage('#/customers/action');
  // Unmounts what the last test drew, so that no component state reaches the next test through the
  // shared element.
  act(() => render(null, page));
  // The element has to be in the document, or `focus()` on the text field would have no effect.
  document.body.replaceChildren(page);
  BUS.unbind(events.customers.getExistingAppointments);
  BUS.bind(events.customers.getExistingAppointments, askedForAppointments);
  askedForAppointments.mockClear();
});

const definition = formOf({ remarks: { type: 'text_block', label: 'Remarks' } });
/**
 * Both states come from the same definition and differ in their subject, "Shop C-1" and "Shop
 * C-2". Whatever changes between them on the page is due to the customer.
 */
const [first, second] = ['C-1', 'C-2'].map((cust_id) => {
  const machine = new FormStateMachine<CustomerSummary>({ path: '', submitPath: '', bus: BUS });
  machine.init({ data: definition, subject: { cust_id, cust_name: `Shop ${cust_id}` } });
  return machine.getState() as FormState<CustomerSummary>;
}) as [FormState<CustomerSummary>, FormState<CustomerSummary>];

/** The customer book with a customer in hand who has one appointment, and for whom both forms are open. */
function book(form: FormState<CustomerSummary>): CustomersState {
  const summary = { Training: [{ appointment_name: 'Training', date: '2026-03-04 10:00:00' }] };
  const detail = { ...NO_CUSTOMERS.expel.detail, existingAppointments: { count: 1, summary } };
  return {
    expel: { ...NO_CUSTOMERS.expel, customerSummary: form.subject, detail },
    digest: { ...NO_CUSTOMERS.digest, actionable: form, editable: form },
  };
}

const takeAction = (customers: CustomersState) =>
  act(() => render(<CustomerDoAction customers={customers} masterStore={{}} />, page));
/**
 * Gives null where the page has no such button. The callers use `?.`, so a missing button counts
 * as "can't be saved", just like a disabled one.
 */
const save = () => page.querySelector<HTMLButtonElement>('[aria-label="Save"]');

test('what is being typed about one customer is not in the form of the next', () => {
  takeAction(book(first));
  // Looked up afresh on each call, since the field may be another element after the next
  // rendering.
  const remarks = () => page.querySelector('textarea') as HTMLTextAreaElement;
  remarks().focus();
  remarks().value = 'Met the owner';
  // Setting `value` from a script fires no event, so the one that typing would cause is sent by
  // hand.
  act(() => void remarks().dispatchEvent(new Event('input', { bubbles: true })));
  // A new state object about the same customer, built from `first` as it was before the typing.
  // The text has to outlast such an update.
  takeAction(book({ ...first, loading: true }));
  expect(remarks().value).toBe('Met the owner');
  takeAction(book(second));
  expect(remarks().value).toBe('');
});

test('whoever goes back to a page finds the form that has been half filled in since, from another row about the same customer', () => {
  const form = new FormStateMachine<CustomerSummary>({ path: '', submitPath: '', bus: BUS });
  const open = (cust_name: string) =>
    form.init({ data: definition, custId: 'C-1', subject: { cust_id: 'C-1', cust_name } });
  const draw = () => takeAction(book(form.getState() as FormState<CustomerSummary>));
  const reopened = (customer: CustomerSummary) => open(String(customer.cust_name));
  BUS.bind(events.customers.bypass_to_take_action, reopened);
  open('Row of one list');
  // Taken before the form is opened again, so it holds the first row's name while the form moves
  // on to the second. Both rows have the id C-1.
  const before = { subject: JSON.stringify(form.subject), about: form.getState().about };
  open('Row of another');
  form.answer('remarks', 'Met the owner');
  showRecord('#/customers/action', before);
  routingState.place = presentPlace();
  draw();
  // `draw` reads the form's state when it is called. The second call therefore shows what became
  // of the form if the first one caused it to be opened again.
  draw();
  BUS.unbind(events.customers.bypass_to_take_action, reopened);
  expect(page.querySelector('textarea')?.value).toBe('Met the owner');
});

test('a form is saved once, when it is valid and not on its way', () => {
  const saved = vi.fn();
  BUS.bind(events.customers.take_action, saved);
  // Three books that can't be saved follow: an invalid form, one that is on its way, and no form
  // at all.
  takeAction(book({ ...first, validations: { ...first.validations, model: false } }));
  save()?.click();
  takeAction(book({ ...first, loading: true }));
  save()?.click();
  takeAction(NO_CUSTOMERS);
  save()?.click();
  expect(saved).not.toHaveBeenCalled();
  takeAction(book(first));
  save()?.click();
  // Compares the whole list of calls, so it checks the number of saves as well as the customer
  // handed over.
  expect(saved.mock.calls).toEqual([[first.subject]]);
});

test('only whoever takes action is told what is booked already', () => {
  // This book has an appointment in it as well, so its absence from the page is the edit view's
  // doing and not a lack of data.
  act(() => render(<CustomerEdit customers={book(first)} masterStore={{}} options={{}} />, page));
  expect(page.textContent).not.toContain('Existing Appointments');
  expect(askedForAppointments).not.toHaveBeenCalled();
  takeAction(book(first));
  expect(page.textContent).toContain('Existing Appointments - 1');
  expect(askedForAppointments).toHaveBeenCalledOnce();
});

test('what is booked is asked for about the customer of the form, though another was looked at since', () => {
  const handedOver = vi.fn();
  BUS.bind(events.customers.bypass_to_take_action, handedOver);
  const { expel, digest } = book(first);
  // The book's customer is now C-2 while the form is still about C-1.
  takeAction({ digest, expel: { ...expel, customerSummary: second.subject } });
  BUS.unbind(events.customers.bypass_to_take_action, handedOver);
  expect(handedOver.mock.calls).toEqual([[first.subject]]);
  // Vitest numbers calls across all mocks, starting at 1. If the appointments were not asked for,
  // the limit falls back to 0, and the test fails because no call number is below that.
  expect(handedOver.mock.invocationCallOrder[0]).toBeLessThan(
    askedForAppointments.mock.invocationCallOrder[0] ?? 0,
  );
});
