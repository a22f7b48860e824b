/*
 * Draws the picture viewer against the real bus and checks which picture it shows and when it asks
 * for more. The helper show redraws into one shared page, so that calls within a test act like
 * steps of a single visit, with the viewer's own memory kept between them. Requests for the
 * customer book end in the asked mock, while those for the reminders go through to a mocked fetch.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { beforeEach, expect, test, vi } from 'vitest';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { beginUser } from '../../context/present_user';
import type { Detail } from '../../lib/customers/detail_groups';
import { openPicture, type Pictures } from '../../lib/customers/views/groups/opened_pictures';
import { presentPlace, showPage, showRecord } from '../../lib/page_history';
import { routingState } from '../../routes';
import { type CustomersState, NO_CUSTOMERS } from '../models/customers_state';
import { CustomerImages } from './customer_images';

const PICTURES_OF_BOOK = 4;

/**
 * The addresses carry the customer and the place, counted from 1, so '/B-1/3' is the third picture
 * of B-1. The total stays 9 however few are loaded.
 */
const pictures = (custId: string, loaded: number, more: Partial<Pictures> = {}): Pictures => ({
  group_key: PICTURES_OF_BOOK,
  group_type: 'customer_images',
  group_title: 'Shop front',
  cust_id: custId,
  total_count: 9,
  elements: Array.from({ length: loaded }, (_, place) => ({
    thumbnail: `/${custId}/small/${place + 1}`,
    image: `/${custId}/${place + 1}`,
  })),
  ...more,
});

const page = document.createElement('div');
const asked = vi.fn();
beforeEach(() => {
  // A page that the router hasn't drawn is about nothing.
  showPage('#/customers/images/1');
  // Takes the viewer down, so that its mark of having asked doesn't reach the next test.
  act(() => render(null, page));
  // Other handlers give way to the mock, so that requests are counted here and go no further.
  BUS.unbind(events.customers.customer_details);
  BUS.bind(events.customers.customer_details, asked);
  beginUser(BUS);
  asked.mockClear();
});

/** The viewer at a picture, counted from 1, while the customer book shows customer B-1. */
function show(number: number, data: Detail['data'], loading = false) {
  const customers: CustomersState = {
    ...NO_CUSTOMERS,
    expel: {
      ...NO_CUSTOMERS.expel,
      customerSummary: { cust_id: 'B-1', cust_name: 'Kaveri Silks' },
      detail: { data, loading, existingAppointments: null },
    },
  };
  act(() => render(<CustomerImages customers={customers} options={{ subAction: String(number) }} />, page));
  return {
    title: page.querySelector('h1')?.textContent,
    picture: page.querySelector('img')?.getAttribute('src'),
    isWaiting: page.querySelector('.tile:not(:has(img)) .loader') !== null,
    steps: page.querySelector('.picture-steps')?.textContent,
    disabled: [...page.querySelectorAll('button:disabled')].map((button) =>
      button.getAttribute('aria-label'),
    ),
  };
}

test('at the end of what is loaded the next pictures are asked for, once for each visit', () => {
  const loaded = [pictures('B-1', 4)];
  expect(show(1, loaded)).toMatchObject({
    picture: '/B-1/1',
    steps: ' 1 / 9 ',
    disabled: ['Previous picture'],
  });
  // Four of nine are loaded, so picture 5 is the first one missing.
  expect(show(5, loaded)).toMatchObject({ picture: undefined, isWaiting: true });
  show(5, loaded, true);
  // Loading has ended without new pictures, as after a failure, and that alone must not ask again.
  show(5, loaded);
  expect(asked.mock.calls).toEqual([['B-1', PICTURES_OF_BOOK, 4, 4]]);
  // Stepping back to a loaded picture ends the visit, so the next arrival asks a second time.
  show(4, loaded);
  show(5, loaded);
  expect(asked).toHaveBeenCalledTimes(2);
  expect(show(5, [pictures('B-1', 8)])).toMatchObject({ picture: '/B-1/5', isWaiting: false });
  expect(show(9, [pictures('B-1', 9)]).disabled).toEqual(['Next picture']);
  expect(asked).toHaveBeenCalledTimes(2);
});

test('the group that was tapped is shown, also one of another feature, which grows on its own', async () => {
  const second = pictures('B-1', 2, { group_key: 5 });
  const book = [pictures('B-1', 4), { ...second, elements: [{ thumbnail: '', image: '/second' }] }];
  openPicture(second, events.customers.customer_details, 1);
  // The opened group is found in the book and drawn from there, which gives '/second' and not
  // '/B-1/1'.
  expect(show(1, book)).toMatchObject({ title: 'Kaveri Silks', picture: '/second' });
  const inOtherWords = [pictures('b-1', 1)];
  // This book has neither the opened key nor the same spelling of the id, yet its group is shown
  // under the customer's name.
  expect(show(1, inOtherWords)).toMatchObject({ title: 'Kaveri Silks', picture: '/b-1/1' });

  const next = { ...pictures('R-1', 1), elements: [{ thumbnail: '', image: '/R-1/next' }] };
  const fetch = vi.spyOn(globalThis, 'fetch').mockResolvedValue(Response.json(next));
  openPicture(pictures('R-1', 1), events.reminders.appointments.customer_details, 1);
  // R-1 isn't the customer of the book, so the title is that of the group, and the pictures are
  // those that were opened.
  expect(show(1, book)).toMatchObject({ title: 'Shop front', picture: '/R-1/1' });
  show(2, book);
  await vi.waitFor(() => expect(show(2, book).picture).toBe('/R-1/next'));
  // One picture is loaded, so the next four are asked for from offset 1.
  expect(fetch.mock.calls.map(([address]) => String(address).split('?')[1])).toEqual([
    'purpose=4&cust_id=R-1&page_size=4&offset=1',
  ]);

  // A new user finds nothing of what the one before had opened.
  beginUser(BUS);
  expect(show(1, null)).toMatchObject({ picture: undefined, steps: undefined });
});

test('whoever goes back to a picture finds that one, whatever was opened since', () => {
  openPicture(pictures('R-2', 2), events.reminders.appointments.customer_details, 1);
  showRecord('#/customers/images/2', { subject: JSON.stringify(pictures('R-1', 2)), about: '' });
  routingState.place = presentPlace();
  // The first drawing finds the page's own record and puts R-1 in the place of R-2, and the second
  // shows it.
  show(2, null);
  expect(show(2, null)).toMatchObject({ title: 'Shop front', picture: '/R-1/2' });
});
