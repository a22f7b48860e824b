import { beforeEach, expect, test, vi } from 'vitest';
import { daysFromNow } from '../../demo/days';
import { events } from '../context/events';
import { settled, signedInAs } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { start } from './start';

const { pipelineSummary } = events;
const CARDS = 'pipeline_summary_prospect_cards.php';
const LIST = 'customer_search.php';
const FIRST_PAGE = 'offset=0&page_size=20';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  user = signedInAs('kavya');
  model = start(user.bus);
});

const details = () => model.getState().details;
const list = () => model.getState().list.expel;
const queries = (to: string) => user.sentTo(to).map(({ query }) => query.replace(`${FIRST_PAGE}&`, ''));

function counts() {
  const { independentProspects, hqProspects, partnerProspects } = model.getState().counts;
  return [independentProspects, hqProspects, partnerProspects];
}

test('the window holds for every tab until another one is chosen, and each answer is kept for the hour', async () => {
  const range = { window: 'range', from_date: '2026-12-01', to_date: '2026-12-05' };
  user.trigger(pipelineSummary.cards, 'independent');
  await user.tell(pipelineSummary.filter, { ...range, purpose: 'independent' });
  await user.tell(pipelineSummary.cards, 'hq');
  await user.tell(pipelineSummary.filter, { window: 'mtd', purpose: 'hq' });
  await user.tell(pipelineSummary.cards, 'hq');
  expect(queries(CARDS)).toEqual([
    'window=today&purpose=independent',
    'window=range&from_date=2026-12-01&to_date=2026-12-05&purpose=independent',
    'window=range&from_date=2026-12-01&to_date=2026-12-05&purpose=hq',
    'window=mtd&purpose=hq',
  ]);
  expect(details()).toMatchObject({ loading: false, filter: { window: 'mtd', purpose: 'hq' } });

  user.trigger(pipelineSummary.flushCache);
  user.trigger(pipelineSummary.cards, 'hq');
  expect(details().items).toEqual([]);
  await settled();
  expect(queries(CARDS)).toHaveLength(5);
  expect(details().items).not.toEqual([]);
});

test.each([
  ['the cards come first', true],
  ['the counts come first', false],
])('the first card tells the count of its tab: %s', async (_, cardsFirst) => {
  const today = daysFromNow(0);
  const releaseCounts = user.hold(CARDS);
  user.trigger(pipelineSummary.counts);
  expect(counts()).toEqual([0, 0, 0]);
  const releaseCards = user.hold(CARDS);
  user.trigger(pipelineSummary.filter, { window: 'range', from_date: today, to_date: today, purpose: 'hq' });
  for (const release of cardsFirst ? [releaseCards, releaseCounts] : [releaseCounts, releaseCards]) {
    await release();
  }
  expect(counts()).toEqual([90, '2', 17]);

  // Nothing tells how many there are.
  user.answer(CARDS, []);
  await user.tell(pipelineSummary.cards, 'partner');
  expect(counts()).toEqual([90, '2', 17]);
});

test('the cards of a tab that was left never stand under another', async () => {
  const release = user.hold(CARDS);
  user.trigger(pipelineSummary.cards, 'hq');
  const releaseLast = user.hold(CARDS);
  user.trigger(pipelineSummary.cards, 'partner');
  await release();
  expect(details()).toMatchObject({ items: [], loading: true });
  expect(counts()).toEqual([0, 0, 0]);
  await releaseLast();
  expect(counts()).toEqual([0, 0, '17']);

  user.answer(CARDS, { message: 'The month is closed' }, 500);
  await user.tell(pipelineSummary.cards, 'independent');
  expect(details()).toMatchObject({ items: [], loading: false, failed: true });
  expect([user.alerts, counts()]).toEqual([['The month is closed'], [0, 0, '17']]);
});

test('without a network there is one message, and with the cards the counts of all tabs come back', async () => {
  const fetchAsBefore = vi.mocked(fetch).getMockImplementation();
  vi.mocked(fetch).mockRejectedValue(new TypeError('Failed to fetch'));
  user.trigger(pipelineSummary.counts);
  await user.tell(pipelineSummary.cards, 'hq');
  expect([user.alerts, counts()]).toEqual([[expect.stringContaining('check if you are online')], [0, 0, 0]]);

  if (fetchAsBefore) vi.mocked(fetch).mockImplementation(fetchAsBefore);
  await user.tell(pipelineSummary.filter, details().filter);
  expect(counts()).toEqual([90, '64', 17]);
  expect(user.alerts).toHaveLength(1);
});

test('a list is asked for with all that tells it from others, and grows by pages', async () => {
  const options = { window: 'today', purpose: 'independent' } as const;
  user.trigger(pipelineSummary.list);
  user.trigger(pipelineSummary.updateData, { options, card: '2', title: 'Demo stage' });
  for (const event of [pipelineSummary.list, pipelineSummary.listMore, pipelineSummary.listMore]) {
    await user.tell(event);
  }
  expect(list()).toMatchObject({ totalCount: 45, nextAvailable: false });
  expect(list().customers).toHaveLength(45);

  user.trigger(pipelineSummary.updateData, { options, card: '2', bar: '5', title: 'Older' });
  expect(list().customers).toBeNull();
  await user.tell(pipelineSummary.list);
  const dates = 'from_date=&to_date=';
  expect(queries(LIST)).toEqual([
    `window=today&purpose=independent&${dates}&card=2&bar=`,
    `offset=20&page_size=20&window=today&purpose=independent&${dates}&card=2&bar=`,
    `offset=40&page_size=20&window=today&purpose=independent&${dates}&card=2&bar=`,
    `window=today&purpose=independent&${dates}&card=2&bar=5`,
  ]);
});

test('nothing is left to the next user, the window included', async () => {
  await expectNothingLeft(user, model, {
    async has() {
      user.trigger(pipelineSummary.counts);
      await user.tell(pipelineSummary.filter, { window: 'mtd', purpose: 'hq' });
    },
    awaits() {
      user.trigger(pipelineSummary.cards, 'independent');
      user.trigger(pipelineSummary.cards, 'hq');
    },
  });
});
