/*
 * Tests how groups from the server become cards: how values read, how groups grow, how recordings
 * play and how past chats reopen. `show` renders groups into a fresh page and returns helpers that
 * read or tap it, while spies and the `routes` list record what goes out over `BUS`. No router
 * acts on those routes, so a test that needs a new address sets it itself.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BUS } from '../../../context/bus';
import { event } from '../../../context/event';
import { events } from '../../../context/events';
import type { DetailPage } from '../../../context/events/arguments';
import type { DetailGroup, PastChat } from '../detail_groups';
import { GroupContainer } from './group_container';

const viewMore = event<DetailPage>('test::more');
/**
 * The total equals the number of elements unless `more` overrides it, so a group counts as fully
 * loaded by default. The cast lets tests pass types and elements that `DetailGroup` doesn't know.
 */
const group = (group_type: string, elements: unknown[], more = {}) =>
  ({
    group_key: 7,
    group_type,
    group_title: `A ${group_type || 'plain'} group`,
    cust_id: 'C-1',
    total_count: elements.length,
    elements,
    ...more,
  }) as DetailGroup;
const chat = (chat_id: string, chat_transcript: PastChat['chat_transcript']): PastChat => ({
  chat_id,
  chat_transcript,
  initiated_date: '2026-03-04 10:12:00',
  responded_by: 'Divya',
});

const routes: string[] = [];
beforeEach(() => BUS.bind(events.ui.route, (route) => routes.push(route)));
afterEach(() => {
  BUS.unbind(events.ui.route);
  // Emptied in place, because the bound handler pushes into this same array.
  routes.length = 0;
  // Otherwise the iOS platform that one test sets would also hold for the tests after it.
  delete window.device;
});

function show(groups: DetailGroup[], subAction?: string) {
  const page = document.createElement('main');
  document.body.replaceChildren(page);
  const draw = () =>
    act(() =>
      render(
        <GroupContainer groups={groups} viewMore={viewMore} custId="C-1" routingOpts={{ subAction }} />,
        page,
      ),
    );
  draw();
  // Queried on each call, so the helpers see the page as it is after a tap.
  const cards = () => [...page.querySelectorAll<HTMLElement>('.card')];
  return {
    page,
    cards,
    texts: () => cards().map(({ textContent }) => textContent),
    isOpen: (card: number) => cards()[card]?.querySelector('.card-head')?.getAttribute('aria-expanded'),
    // Takes the first link or button whose label contains the name. The visible text counts only
    // where there is no `aria-label`. A miss throws, so a test can't pass by tapping nothing.
    tap: (name: string) => {
      const control = [...page.querySelectorAll<HTMLElement>('a, button')].find((candidate) =>
        (candidate.getAttribute('aria-label') ?? candidate.textContent)?.includes(name),
      );
      if (!control) throw new Error(`There is no control "${name}"`);
      act(() => control.click());
    },
  };
}

test('values read as their type asks, and markup in them stays text', () => {
  // The first value decodes to `<img ...>` and must show up as those characters. The last has a
  // type that every object inherits as a property, so a plain lookup in the formatters would find
  // a function that isn't one of them.
  const values = [
    { label: 'Shop', value: 'Fish &amp; Rice &lt;img src=x onerror=alert(1)&gt;' },
    { label: 'Renewal', value: '0000-00-00 00:00:00', type: 'date' },
    { label: 'Since', value: '2019-06-18', type: 'date' },
    { label: 'Due', value: '', type: 'currency' },
    { label: 'Paid', value: 120000, type: 'currency' },
    { label: 'Zone', type: 'constructor' },
  ];
  const { page } = show([group('', values)]);
  expect([...page.querySelectorAll('.pair')].map(({ textContent }) => textContent)).toEqual([
    'Shop: Fish & Rice <img src=x onerror=alert(1)>',
    'Renewal: n.a',
    'Since: 18-06-2019',
    'Due: ',
    'Paid: ₹1,20,000.00',
    'Zone: ',
  ]);
  expect(page.querySelector('img')).toBeNull();
});

test('groups that grow tell how much is shown, and ask for what comes next', () => {
  const asked = vi.fn();
  BUS.bind(viewMore, asked);
  const contact = { label: 'Owner', value: '5550120441', type: ['telno', 'sms'] };
  // Seven groups give six cards, since the unknown type draws nothing. Card 2 is therefore the
  // contacts group with one of three loaded, and the missing total in the next one falls back to
  // the one that is loaded.
  const { texts, cards } = show([
    group('paginated_group', [{ group_title: 'Visit', elements: [{ label: 'By', value: 'Kavya' }] }]),
    group('invented_later', [{}]),
    group('customer_contacts', []),
    group('customer_contacts', [contact], { total_count: 3 }),
    group('customer_contacts', [contact], { total_count: undefined }),
    group('customer_images', []),
    group('chat_history', []),
  ]);
  expect(texts()).toEqual([
    'A paginated_group groupVisitBy: KavyaShowing (1) of (1)See More',
    'A customer_contacts group',
    'A customer_contacts groupOwnern.a - n.a5550120441Showing (1) of (3)See More',
    'A customer_contacts groupOwnern.a - n.a5550120441Showing (1) of (1)See More',
    'A customer_images groupNothing here!',
    'A chat_history groupNothing here!',
  ]);
  expect(cards()[0]?.querySelector<HTMLButtonElement>('.more')?.disabled).toBe(true);
  act(() => cards()[2]?.querySelector<HTMLElement>('.more')?.click());
  // Customer, group key and the number already loaded. Contacts name no page size, so there is no
  // fourth argument; the pictures below add a 4.
  expect(asked.mock.calls).toEqual([['C-1', 7, 1]]);

  const pictures = group('customer_images', [{ thumbnail: '/1', image: '/1' }], { total_count: 9 });
  show([pictures]).tap('See More');
  expect(asked).toHaveBeenLastCalledWith('C-1', 7, 1, 4);
});

test('a recording plays over the page, on an iPhone in its browser, and only from the web', () => {
  const clips = [
    { label: 'Last call', value: 'https://calls.example/1.wav', type: 'audio' },
    { label: 'Trap', value: 'javascript:alert(1)', type: 'audio' },
    { value: 'https://calls.example/2.wav', type: 'audio' },
  ];
  location.hash = '#/customers/show';
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  // Keeps the player's frame from loading the recording.
  vi.spyOn(HTMLIFrameElement.prototype, 'src', 'set').mockReturnValue();
  const { page, tap } = show([group('', clips)], 'playback');
  tap('Last call');
  // Puts the page where the first tap led. The second tap must give the same route again, not one
  // with `/playback` added twice.
  location.hash = '#/customers/show/playback';
  tap('Last call');
  expect(routes).toEqual(['/customers/show/playback', '/customers/show/playback']);
  expect(page.querySelector('dialog')?.getAttribute('aria-label')).toBe('Last call');
  const links = [...page.querySelectorAll('.card a')].map(({ textContent }) => textContent);
  // The `javascript:` clip is missing from the links, and the clip without a label gets the
  // default text.
  expect(links).toEqual(['Last call', 'Audio Playback']);

  window.device = { platform: 'iOS' } as Window['device'];
  show([group('', clips)]).tap('Last call');
  expect(open).toHaveBeenCalledWith('https://calls.example/1.wav', '_system', expect.anything());
  // Still the two routes from before: on iOS the recording goes to `window.open` instead of the
  // player.
  expect(routes).toHaveLength(2);
});

test('a chat of unknown date has none, and asks in numbers as well', () => {
  const { texts } = show([group('chat_history', [{ chat_transcript: { data: [{ question: 404 }] } }])]);
  expect(texts()).toEqual(['A chat_history groupResponded By: 404Showing (1) of (1)See More']);
});

test('whoever comes back from a transcript finds the chats open and in sight, once', () => {
  const read = vi.fn();
  BUS.bind(events.customers.chatHistory, read);
  const scroll = vi.spyOn(Element.prototype, 'scrollIntoView').mockReturnValue();
  const answered = chat('1', { data: [{ question: 'Print &amp; share?' }] });
  const unanswered = chat('2', { error: { message: 'No agent was free' } });
  // The unknown group draws no card, so the chats are card 1 although they are the third group.
  const groups = [group('invented_later', []), group('', []), group('chat_history', [answered, unanswered])];

  const before = show(groups);
  expect(before.texts()[1]).toContain('Responded By: Divya04-Mar-26Print & share?');
  expect(before.texts()[1]).toContain('Requested To: Divya04-Mar-26No agent was free');
  expect(before.isOpen(1)).toBe('false');
  before.tap('No agent was free');
  expect(read).not.toHaveBeenCalled();
  before.tap('Print & share?');
  expect(read).toHaveBeenCalledWith(answered);
  expect(routes).toEqual(['/customers/chat']);

  // A new page stands for coming back. The chat tapped on the old one is remembered outside the
  // components.
  const after = show(groups);
  expect(after.isOpen(1)).toBe('true');
  expect(scroll.mock.contexts).toEqual([after.cards()[1]]);
  // Showing the page once has used up the memory, so the chats are closed again.
  expect(show(groups).isOpen(1)).toBe('false');
});
