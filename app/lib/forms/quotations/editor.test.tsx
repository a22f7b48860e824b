/*
 * Works the order editor as a user would, from the drawn page down to the lines in the form. Taps
 * and typing raise events on the shared bus, the handlers bound before each test pass them to the
 * current order, and a change in its models draws the page again. The expectations then read
 * either the page or the order's lines. So `show` has to run first in each test, as it sets the
 * order that everything else works on.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { beforeEach, expect, test } from 'vitest';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { FieldDefinition, FormEvents } from '../../state_machine/types';
import { Container } from '../../state_machine/views/container';
import { OrderScenario } from './order_scenario';

const LICENCES = 'quotation_license_order';
const SERVICES = 'quotation_service_order';
const UPGRADATIONS = 'quotation_upgradation_order';
const { quotations } = events;
const page = document.createElement('main');

/**
 * The ids matter here. The two services have 3 as a number and '3' as text, which must not be
 * mixed up. Till runs with server type 7 or 8; Server is of type 7, and Larger server turns an
 * installation of type 7 into type 8.
 */
const local = {
  product_list: [
    { id: 1, name: 'Server', list_price: 900, server_type_id: 7 },
    { id: 2, name: 'Till', list_price: 100, required_server_type: [7, 8] },
  ],
  service_product_list: [
    { id: 3, name: 'Training', list_price: 999.5, hours_selection_required: true },
    { id: '3', name: 'Data entry', list_price: 40, quantity_noneditable: 1 },
  ],
  upgradation_product_list: [
    { id: 4, name: 'Larger server', list_price: 500, required_server_type: [7], server_type_id: 8 },
  ],
  coupon_hours_list: [{ id: 4, name: 'Half a day' }],
  installation_details: [
    { value: 'S1', server_type_id: 7, product_name: 'Main Shop', order_installed: true },
    { value: 'S2', server_type_id: 7, product_name: 'Warehouse' },
  ],
  up_installation_details: [
    { install_id: 10, server_type_id: 7, install_product: 'Main Shop' },
    { install_id: 11, server_type_id: 7, install_product: 'Warehouse' },
  ],
};

let order: OrderScenario;

/** Shows an order as the page of a feature does. Its lines change as the feature has them change. */
function show(
  fields: Readonly<Record<string, Partial<FieldDefinition>>>,
  { eventRoot = quotations as FormEvents, routingOpts = {} } = {},
): void {
  order = new OrderScenario(fields, local);
  // Drawing into the same element lets Preact update the page in place, so an opened line stays
  // open while its values change.
  const draw = () => {
    const { formElements, local: localMaster } = order.form.getState();
    render(<Container {...{ formElements, localMaster, eventRoot, routingOpts }} masterStore={{}} />, page);
  };
  order.bus.bind(events.models.changed, draw);
  act(draw);
}

beforeEach(() => {
  document.body.replaceChildren(page);
  // Takes down the tree of the last test, so that no component state, such as an opened line,
  // carries over.
  act(() => render(null, page));
  for (const name of [quotations.addOrder, quotations.putOrder, quotations.deleteOrder]) BUS.unbind(name);
  // `order` is read when the event comes, so these handlers can be bound before `show` has made
  // one.
  BUS.bind(quotations.addOrder, (...args) => order.form.addOrder(...args));
  BUS.bind(quotations.putOrder, (...args) => order.form.putOrder(...args));
  BUS.bind(quotations.deleteOrder, (...args) => order.form.deleteOrder(...args));
});

const texts = (selector: string) =>
  [...page.querySelectorAll(selector)].map(({ textContent }) => textContent?.trim());
const cards = () => texts('.order-line');
const errors = () => texts('.error');
/**
 * An aria-label goes before the text of the surrounding label. Despite the cast the result is
 * undefined if nothing matches, which one test relies on.
 */
const input = (label: string) =>
  [...page.querySelectorAll('input')].find(
    (box) => (box.getAttribute('aria-label') ?? box.closest('label')?.textContent) === label,
  ) as HTMLInputElement;
const tap = (text: string) =>
  act(() => {
    const targets = [...page.querySelectorAll<HTMLElement>('button, label, [role=option]')];
    // Takes the first match in the order of the page, by the beginning of its text. Without a
    // match nothing happens, and the next expectation has to notice.
    targets.find(({ textContent }) => textContent?.trim().startsWith(text))?.click();
  });
function type(label: string, text: string): void {
  act(() => input(label).focus());
  input(label).value = text;
  act(() => void input(label).dispatchEvent(new Event('input', { bubbles: true })));
}
const choose = (label: string, option: string) => {
  act(() => input(label).click());
  tap(option);
};
const offered = (label: string) => {
  act(() => input(label).click());
  const options = texts('[role=option]');
  // Closes the list of options again, so that looking at it leaves no choice behind.
  act(() => page.querySelector<HTMLElement>('[aria-label=Close]')?.click());
  return options;
};

test('a line is added, filled in and shown in short', () => {
  show({ [SERVICES]: { label: 'Services' } });
  expect(cards()).toEqual([]);
  tap('Add service');
  expect(errors()).toHaveLength(4);
  choose('Product', 'Training');
  type('Quantity', '2');
  // What is left is the hours, which Training asks for through hours_selection_required.
  expect(errors()).toEqual(['This field is required']);
  choose('Hours', 'Half a day');
  expect(texts('.tip')).toEqual(['Two 4hrs coupon will be generated']);
  type('Quantity', '12');
  expect(texts('.tip')).toEqual(['12 4hrs coupon will be generated']);
  type('Quantity', '1');
  type('Net Amount', '3000');
  // 'Half a day' has the id 4, and the net amount of 3000 for quantity 1 comes to 3000 / 4 = 750.
  // Against the list price that is a discount of 999.5 - 750 = 249.5, or 24.96%.
  expect(input('Selling price').value).toBe('750');
  expect(texts('dd')).toEqual(['999.5', '249.5 (24.96%)', '0%']);
  tap('Save');
  // The card shows whole amounts, so 249.5 becomes 250.
  expect(cards()).toEqual(['Training₹3000Discount ₹250Qty 1']);

  tap('Add service');
  tap('Save');
  // A line can be saved unfinished. It has neither an amount nor a quantity to show, and its
  // problem stands in for the product's name.
  expect(cards()).toEqual(['Training₹3000Discount ₹250Qty 1', 'Product missingDiscount ₹0']);
  tap('Training');
  tap('Delete');
  expect(cards()).toEqual(['Product missingDiscount ₹0']);
  // The focused button is gone with its line, so the focus moves to the card that is left. After
  // the last deletion it goes to the button that adds a line.
  expect(document.activeElement?.textContent).toBe('Product missingDiscount ₹0');
  act(() => (document.activeElement as HTMLElement).click());
  tap('Delete');
  expect(document.activeElement?.textContent).toBe('Add service');
});

test('no product is offered twice, and each goes back with the id that it came with', () => {
  show({ [SERVICES]: {} });
  order.add(3);
  tap('Add service');
  expect(offered('Product')).toEqual(['Data entry']);
  choose('Product', 'Data entry');
  // The id is still text, although Training has the same digit as a number.
  expect(order.lines()[1]).toMatchObject({ productName: 'Data entry', product: { value: '3' } });
  expect(input('Quantity').disabled).toBe(true);
  expect(input('Hours')).toBeUndefined();
  // Gives the product up, so the other line is offered it again, next to the one that it has
  // itself.
  act(() => page.querySelector<HTMLElement>('[aria-label=Clear]')?.click());
  tap('Save');
  tap('Training');
  expect(offered('Product')).toEqual(['Training', 'Data entry']);
});

test('a licence names its server: one of this order, one that is installed, or one that is upgraded', () => {
  show({ [LICENCES]: {}, [UPGRADATIONS]: {}, quotation_no: { value: '' } });
  order.add(2, {}, LICENCES);
  tap('Till');
  const servers = () => texts('.choice');
  expect(servers()).toEqual(['Installed - Main Shop', 'Not installed - Warehouse']);
  expect(errors()).toContain('choose atleast one server');
  // Both additions bring Till a server: Server is one in this very order, and the upgradation
  // makes installation 11 one of type 8.
  act(() => {
    order.add(1, {}, LICENCES).add(4, { refServer: [11] }, UPGRADATIONS);
  });
  expect(servers()).toEqual([
    'Its for the current order',
    'Installed - Main Shop',
    'Not installed - Warehouse',
    'Current upgradation - Warehouse',
  ]);
  const mapped = () => order.lines(LICENCES)[0]?.mappedServer;
  tap('Current upgradation');
  expect(mapped()).toBe(11);
  tap('Its for');
  // There is no number yet, but something stands for the order.
  expect(mapped()).toBeTruthy();
  expect(errors()).toEqual([]);
  // The choice was made before the number was there, and it has to stay ticked once the number
  // arrives.
  act(() => order.form.define('quotation_no', { value: 'Q-1' }));
  expect(input('Its for the current order').checked).toBe(true);
  tap('Installed');
  tap('Its for');
  // Chosen anew, the order is now named by its number.
  expect(mapped()).toBe('Q-1');
});

test('an upgradation is for as many installations as it sells units', () => {
  show({ [UPGRADATIONS]: {} });
  order.add(4, {}, UPGRADATIONS);
  tap('Larger server');
  expect(errors()).toEqual(['Select atleast one Installation details']);
  // One installation fits, since the line sells one unit until the quantity is changed.
  tap('Installed Order - Warehouse');
  expect(errors()).toEqual([]);
  tap('Installed Order - Main Shop');
  expect(errors()).toEqual(["Selected installation doesn't match quantity"]);
  // The ids stand as 10 and 11, although 11 was chosen first.
  expect(order.lines(UPGRADATIONS)[0]?.refServer).toEqual([10, 11]);
  type('Quantity', '2');
  expect(errors()).toEqual([]);
});

test.each<[string, Partial<FieldDefinition>, FormEvents]>([
  ['is disabled', { disabled: true }, quotations],
  ['belongs to a form that changes no lines', {}, quotations.convertToOrder],
])('nothing can be changed in an order field that %s', (_, field, eventRoot) => {
  show({ [SERVICES]: field }, { eventRoot });
  // The line is added to the form directly, because the page offers no way to do it here.
  act(() => void order.add(3, { hours: 1 }));
  tap('Training');
  // After the first button only the card is left. There is none for adding a line, and no Save or
  // Delete, so the tap on the card opened nothing.
  expect(texts('button').slice(1)).toEqual(['Training₹1000Discount ₹0Qty 1']);
});

test("a partner's order has fixed prices and a number of its own", () => {
  const fields = { [LICENCES]: {}, quotation_no: { value: 'Q-1' }, order_no: { value: 12 } };
  show(fields, { routingOpts: { page: 'partners' } });
  // Till needs a server of type 7 or 8, so Server has to be in the order before the order itself
  // can be chosen.
  order.add(2, {}, LICENCES).add(1, {}, LICENCES);
  tap('Till');
  expect([input('Selling price').disabled, input('Net Amount').disabled]).toEqual([true, true]);
  tap('Its for');
  // For a partner the order_no stands for the order, not the quotation_no that is there as well.
  expect(order.lines(LICENCES)[0]?.mappedServer).toBe(12);
});
