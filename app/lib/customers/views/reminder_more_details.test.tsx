/*
 * Checks the sheet of an approval inside a real `RowList`, from opening the row to the events that
 * its entries trigger. Bus listeners collect routes and followed events in `steps`, which starts
 * empty before each test. Since opening the sheet triggers a route itself, a test either expects
 * that step first or clears `steps` after `open`.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { beforeEach, expect, test } from 'vitest';
import { BUS, type EventName } from '../../../context/bus';
import { events } from '../../../context/events';
import { UserAuthorization } from '../../user_authorization';
import { RowList } from '../../views/row_list';
import type { ReminderRow } from '../reminder_records';
import { ReminderMoreDetails } from './reminder_more_details';

const { approvals, quotations, customers, ui } = events;
const approval: ReminderRow = { id: '7', cust_id: 'C-1', cust_name: 'Kaveri Sweets', approval_type: 'leave' };
const page = document.body.appendChild(document.createElement('div'));
let steps: unknown[][];

BUS.bind(ui.route, (route) => steps.push([route]));
const followed: readonly EventName<never>[] = [
  approvals.bypass_to_take_action,
  approvals.init_take_action,
  quotations.initTakeAction,
  customers.bypass_to_take_action,
  customers.edit.init,
];
for (const name of followed) BUS.bind(name, (...args: unknown[]) => steps.push([name, ...args]));

const listRoute = '/approvals/index';

/** The list of approvals, which shares the reminders' sheet. */
const Approvals = ({ row }: { row: ReminderRow }) => (
  <RowList
    list={{ nextAvailable: false, loading: false, failed: false }}
    rows={[row]}
    nextPage={approvals.list}
    reload={approvals.list}
    empty=""
    sheet={{
      route: listRoute,
      subAction: 'showMore',
      // `RowList` passes the picked row and the function that closes the sheet; the outer `row` is
      // only what the list displays.
      draw: (approval, close) => (
        <ReminderMoreDetails
          data={approval}
          tab="approvals"
          eventRoot={approvals}
          indexRoute={listRoute}
          actionRoute="/approvals/action"
          closeHandler={close}
        />
      ),
    }}
  >
    {(approval, open) => (
      <li key={approval.id}>
        <button type="button" aria-label="Open" onClick={() => open(approval)} />
      </li>
    )}
  </RowList>
);

const press = (label: string) =>
  act(() => {
    // The whole document is searched, not just `page`. A label that no button has is passed over
    // silently, so a mistake shows up only as missing steps.
    const buttons = [...document.querySelectorAll('button')];
    buttons.find((button) => (button.getAttribute('aria-label') ?? button.textContent) === label)?.click();
  });

function open(row: ReminderRow): void {
  act(() => render(null, page));
  act(() => render(<Approvals row={row} />, page));
  press('Open');
}

beforeEach(() => {
  steps = [];
  // The address names the open sheet, and a quotation takes its way back from the current route.
  location.hash = '/approvals/index/showMore';
  UserAuthorization.updateFeatures({ approvals: ['write'], customers: ['write'], account_summary: ['read'] });
});

test('an approval goes to its form with its type, and a quotation to the form of quotations', () => {
  open(approval);
  press('Take Action');
  // The first step comes from opening the sheet, as `steps` was not cleared in between.
  expect(steps).toEqual([
    ['/approvals/index/showMore'],
    [approvals.bypass_to_take_action, { ...approval, wayBack: { origin: '/approvals/index' } }],
    [approvals.init_take_action, '7', 'leave', 'C-1'],
    ['/approvals/action'],
  ]);

  const quotation = { ...approval, approval_type: 'quotation_approval' };
  open(quotation);
  steps = [];
  press('Take Action');
  // Unlike the leave approval, whose origin is the list's route, the quotation leads back to the
  // sheet itself.
  const origin = '/approvals/index/showMore';
  expect(steps).toEqual([
    [quotations.initTakeAction, { ...quotation, wayBack: { origin } }, 'approval'],
    ['/quotations/action'],
  ]);
});

test('only what the user may do is offered, and an edited customer has the list loaded again', () => {
  open(approval);
  const offers = [...document.querySelectorAll('.menu-item')].map(({ textContent }) => textContent);
  // 'Take Action' is offered too, but it is not drawn as a `.menu-item`, so it does not appear
  // here. The other features have no right granted.
  expect(offers).toEqual(['Accounts', 'Edit', 'Locate']);
  steps = [];
  press('Edit');
  // Only the edit carries a `replayEvent`; the way back for taking action has the origin alone.
  expect(steps).toEqual([
    [
      customers.bypass_to_take_action,
      { ...approval, wayBack: { origin: '/approvals/index', replayEvent: approvals.list } },
    ],
    [customers.edit.init, 'C-1'],
    ['/customers/edit'],
  ]);
});
