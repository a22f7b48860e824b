/*
 * Checks which entries the sheet of a customer offers and what each one triggers. Listeners on the
 * real bus write every followed event into `steps`, in order of arrival, so an expectation covers
 * the arguments as well as the sequence. A test draws the sheet with `open`, then reads the labels
 * with `offered` or presses one entry with `stepsOf`. The rights are granted again before each
 * test, because the last one takes them away.
 */
import { type ComponentProps, render } from 'preact';
import { act } from 'preact/test-utils';
import { beforeEach, expect, test } from 'vitest';
import { BUS, type EventName } from '../../../context/bus';
import { events } from '../../../context/events';
import { UserAuthorization } from '../../user_authorization';
import { MoreActions } from './more_actions';

const { accountSummary, customers, partners, pdActivities, quotations, reminders, ui } = events;
const customer = { cust_id: 'C-1', cust_name: 'Kaveri Sweets', cust_location: 'Satpur, Nashik' };
const page = document.body.appendChild(document.createElement('div'));
/**
 * The listeners push into whichever array this holds at the time, so assigning a new one starts a
 * new record.
 */
let steps: unknown[][];

// A route is recorded without an event name, which is why route steps have a single element, such
// as `['/customers/action']`.
BUS.bind(ui.route, (route) => steps.push([route]));
const followed: readonly EventName<never>[] = [
  accountSummary.updateCustData,
  accountSummary.summary,
  customers.bypass_to_take_action,
  customers.init_take_action,
  customers.edit.init,
  customers.quarn.initTakeAction,
  partners.initOrdersForm,
  pdActivities.initTakeAction,
  quotations.initTakeAction,
  reminders.supports.bypass_to_take_action,
  reminders.supports.new.init_take_action,
];
// Taking all arguments makes their number count too: an event sent with one id is recorded as the
// name and that id, nothing more.
for (const name of followed) BUS.bind(name, (...args: unknown[]) => steps.push([name, ...args]));

function open(host: Partial<ComponentProps<typeof MoreActions>> = {}): void {
  const common = { data: customer, indexRoute: 'customers/index', closeHandler: () => {} };
  // `host` is spread last, so a test can replace the page or any of the common props.
  const sheet = <MoreActions page="customer_search" {...common} {...host} />;
  // Drawing nothing first unmounts the previous sheet, so none of its state reaches the next one.
  act(() => render(null, page));
  act(() => render(sheet, page));
}

const entries = () => [...page.querySelectorAll<HTMLButtonElement>('.bar-icon.main, .menu-item')];
/**
 * An entry drawn as an icon goes by its `aria-label`; one without that attribute goes by its text.
 */
const nameOf = (entry: HTMLButtonElement) => entry.getAttribute('aria-label') ?? entry.textContent;
const offered = () => entries().map(nameOf);

/**
 * Clears the record, clicks the entry of that name and returns what was triggered during the
 * click. When no entry has the name, nothing is clicked and the result is an empty list.
 */
function stepsOf(name: string): unknown[][] {
  steps = [];
  act(() =>
    entries()
      .find((entry) => nameOf(entry) === name)
      ?.click(),
  );
  return steps;
}

beforeEach(() => {
  const features = ['adhoc_action', 'assign_pc', 'quarn_request', 'reschedule_training', 'customers'];
  const more = ['partners_orders', 'quotations', 'supports'];
  const write = [...features, ...more].map((feature) => [feature, ['write']]);
  UserAuthorization.updateFeatures({ ...Object.fromEntries(write), account_summary: ['read'] });
});

test('each entry hands the customer over with the way back, and goes to its screen last', () => {
  open({ replayEvent: pdActivities.flushCache });
  const wayBack = { origin: 'customers/index', replayEvent: pdActivities.flushCache };
  const returning = { ...customer, wayBack };
  // Presses all offered entries in turn, so an entry too many or too few fails as well. The order
  // of the entries is not compared here, as object keys have none for `toEqual`; the order of
  // steps within each entry is.
  expect(Object.fromEntries(offered().map((name) => [name, stepsOf(String(name))]))).toEqual({
    'Adhoc Action': [
      [customers.bypass_to_take_action, returning],
      [customers.init_take_action, 'C-1'],
      ['/customers/action'],
    ],
    Accounts: [[accountSummary.updateCustData, returning], [accountSummary.summary]],
    'Assign PC': [
      [pdActivities.initTakeAction, { ...customer, purpose: 'assign_to', page: 'customer_search' }],
      ['/pd_activities/index/action'],
    ],
    'QUARN Request': [[customers.quarn.initTakeAction, customer], ['/customers/quarn_action']],
    Edit: [[customers.bypass_to_take_action, returning], [customers.edit.init, 'C-1'], ['/customers/edit']],
    Locate: [['/maps/edit/C-1']],
    'Partner Order': [[partners.initOrdersForm, returning], ['/partners/action']],
    Quotation: [[quotations.initTakeAction, returning, 'new'], ['/quotations/action']],
    Support: [
      [reminders.supports.bypass_to_take_action, returning],
      [reminders.supports.new.init_take_action, 'C-1'],
      ['/reminders/supports/new'],
    ],
  });
});

test('a page of lists has entries of its own, and nothing is offered without the right', () => {
  const always = ['Edit', 'Locate', 'Partner Order', 'Quotation', 'Support'];
  const own = { icon: () => null, text: 'Close Activity', action: () => {} };
  open({ page: 'pd_activities', couponExtension: true, rescheduleTrainingAccess: true, otherMenu: own });
  const first = ['Close Activity', 'Adhoc Action', 'Accounts', 'Assign PC', 'Extend Coupon', 'Reschedule'];
  expect(offered()).toEqual([...first, ...always]);
  expect(stepsOf('Reschedule')[0]).toEqual([
    pdActivities.initTakeAction,
    { ...customer, purpose: 'reschedule' },
  ]);
  expect(stepsOf('Extend Coupon')[0]?.[1]).toMatchObject({ purpose: 'coupon_extend_request' });

  // The right and the host's flag are both given, yet 'Reschedule' stays away, since it also needs
  // the page 'pd_activities'. 'Assign PC' is missing for a like reason: it needs that page or the
  // search.
  open({ page: 'outstanding_mgmt', rescheduleTrainingAccess: true });
  expect(offered()).toEqual(['Adhoc Action', 'Accounts', ...always]);

  UserAuthorization.updateFeatures({ customers: ['read'] });
  open();
  expect(offered()).toEqual([]);
  // With no entries left, the button that opens the menu must be gone too.
  expect(page.querySelector('[aria-label="More actions"]')).toBeNull();
});
