/*
 * Checks views together with the bus that they talk over: what they show after an event, and which
 * events they send when they are tapped, scrolled or unmounted. Views are drawn into detached
 * elements, and every drawing, tap or tick runs inside `act`, so that effects and new states have
 * settled before the next expectation. Tests of time switch to fake timers and back to real ones
 * themselves. The bus is shared by all tests, so the events made here have names of their own.
 */
import { type ComponentChild, render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';
import { BUS } from '../../context/bus';
import { event } from '../../context/event';
import { events } from '../../context/events';
import { channelOf } from '../change_channel';
import { start } from '../flash_message';
import { FlashViewer } from './flash_viewer';
import { KitInfiniteScroll } from './kit_infinite_scroll';
import { LoadingView } from './loading_view';
import { RetryControl } from './retry_control';
import { TidewellResultsView } from './tidewell_results_view';
import { TitleBar } from './title_bar';
import { useModels } from './use_models';

/**
 * `draw` renders into the same element again, so views with the same key keep their state and
 * those left out are unmounted.
 */
function show(view: ComponentChild) {
  const page = document.createElement('main');
  const draw = (next: ComponentChild) => act(() => render(next, page));
  draw(view);
  return {
    page,
    draw,
    text: () => page.textContent,
    tap: () => act(() => page.querySelector('button')?.click()),
  };
}

/**
 * Makes an event and listens to it with a mock. The mock is never unbound, so each test needs
 * another name.
 */
function heard<Args extends unknown[]>(name: string) {
  const handler = vi.fn<(...args: Args) => void>();
  const happened = event<Args>(name);
  BUS.bind(happened, handler);
  return { happened, handler };
}

/**
 * Moves the fake clock, which needs `vi.useFakeTimers()` first, and has the views drawn again
 * before it returns.
 */
const wait = (time: number) =>
  act(() => {
    vi.advanceTimersByTime(time);
  });

test('views follow the models that they name, each until it goes', () => {
  const Titles = ({ name = '' }) => {
    // Each model has an entry of its own, so a state from one leaves the other's as it was.
    const { tasks, 'tasks::reply': reply } = useModels<Record<'tasks' | 'tasks::reply', string>>(
      ['tasks', 'tasks::reply'],
      (state) => state !== 'half done',
    );
    return `${name}${tasks ?? '-'}${reply ?? '-'} `;
  };
  const views = show([<Titles key="a" name="a" />, <Titles key="b" name="b" />]);
  expect(views.text()).toBe('a-- b-- ');
  act(() => BUS.trigger(channelOf<string>('tasks'), 'T'));
  // Refused by the view's own check, so "T" stays.
  act(() => BUS.trigger(channelOf<string>('tasks'), 'half done'));
  act(() => BUS.trigger(channelOf<string>('tasks::reply'), 'R'));
  act(() => BUS.trigger(events.models.changed));
  expect(views.text()).toBe('aTR bTR ');

  // The key lets "b" live on with its states while "a" goes. It still has "R" from before, and
  // gets "U" next.
  views.draw([<Titles key="b" name="b" />]);
  act(() => BUS.trigger(channelOf<string>('tasks'), 'U'));
  expect(views.text()).toBe('bUR ');
  views.draw(null);
  // Views that are gone must leave no handler behind, or the bus would go on calling them.
  expect(BUS.handlersOf(channelOf('tasks'))).toEqual([]);
});

test('a form that lacks something can still be sent, so that it says what', () => {
  const save = vi.fn();
  // `disabled` only dims this button; it isn't passed on as the button's own attribute, which
  // would swallow the tap.
  const bar = show(<TitleBar showOKButton disabled onOK={save} />);
  expect(bar.text()).toBe('save');
  bar.tap();
  expect(save).toHaveBeenCalledOnce();
});

test('what has failed is repeated with all that it was told', () => {
  const { happened, handler } = heard<[id?: number, tab?: string]>('test::retry');
  show(<RetryControl message="No answer" event={happened} eventArgs={[7, 'All']} />).tap();
  show(<RetryControl message="No answer" event={happened} />).tap();
  // Without `eventArgs` the handler is called with no arguments at all, rather than with one that
  // is undefined.
  expect(handler.mock.calls).toEqual([[7, 'All'], []]);
});

test('the return of the network repeats what was to be read, and nothing that changes something', () => {
  const read = heard('test::read');
  const sent = heard('test::sent');
  const { draw } = show([
    <RetryControl key="read" event={read.happened} />,
    <RetryControl key="sent" event={sent.happened} changes />,
  ]);
  // Both views are drawn when the network returns, but the one with `changes` waits for a tap.
  act(() => void window.dispatchEvent(new Event('online')));
  draw(null);
  // By now both are unmounted, so this second return must not add a call.
  act(() => void window.dispatchEvent(new Event('online')));
  expect(read.handler).toHaveBeenCalledOnce();
  expect(sent.handler).not.toHaveBeenCalled();
});

test('a list opens where the user left it, and tells of each longer move', () => {
  const { happened, handler } = heard<[offset: number]>('test::scrolled');
  const { page } = show(
    <KitInfiniteScroll hasMore={false} loadMore={() => {}} scrolledTo={500} reportScrollsAs={happened}>
      Tasks
    </KitInfiniteScroll>,
  );
  const list = page.querySelector('.infinite-scroll') as HTMLElement;
  expect(list.scrollTop).toBe(500);
  // Each offset is measured from the last one noted, which starts at 500. 509 is 9 away and is
  // left out, 510 is 10 away and is told, 515 is only 5 from 510, and 400 is far enough again.
  for (const offset of [509, 510, 515, 400]) {
    list.scrollTop = offset;
    // This event doesn't bubble, like a real scroll of an element. The frame around the list hears
    // it because it listens in the capture phase.
    list.dispatchEvent(new Event('scroll'));
  }
  expect(handler.mock.calls).toEqual([[510], [400]]);
});

test('a message outlives the page that it comes from, and goes after three seconds', () => {
  vi.useFakeTimers();
  const flash = start(BUS);
  // Sent before any viewer is drawn: the state is kept by what `start` returns, and the view only
  // gets its text.
  BUS.trigger(events.flash.show, 'Task Created!');
  const { text } = show(<FlashViewer flashMessage={flash.getState()} />);
  expect(text()).toBe('Task Created!');
  wait(2900);
  expect(flash.getState()).toBe('Task Created!');
  // Completes the 3000 milliseconds, after which the state is empty again.
  wait(100);
  expect(flash.getState()).toBe('');
  vi.useRealTimers();
});

test('the wait is counted down to its last second, and its end is heard of', () => {
  vi.useFakeTimers();
  // The seconds may come as a text. `appState` has to be there, even empty, or the line about
  // waiting isn't drawn.
  const { text } = show(<LoadingView timeout="3" appState={{}} />);
  expect(text()).toContain('Waiting for 3 seconds');
  // One second at a time, since the next timer is set only after the new number has been drawn.
  // Five steps are more than the count needs, which shows that it stops at 1.
  for (let second = 0; second < 5; second++) wait(1000);
  expect(text()).toContain('Waiting for 1 seconds');
  act(() => BUS.trigger(events.loadingMessage.clearTimeout));
  expect(text()).not.toContain('Waiting');
  vi.useRealTimers();
});

const question = { partialQuery: 'stock of ', currentWord: 'silk' };
const columns = { Item: 'S', Value: 'C' };

// Each case has a name, the props that make up the answer, and the whole text of the card. In the
// last one the first row lists its fields the other way round and the second lacks a value, yet
// the cells follow `columns` and 0 is still shown.
test.each([
  [
    'a failure, whatever else came',
    { isError: true, loading: true, errorMessage: 'Too long' },
    "Obtained error during processing of query:'stock of silk'Too long",
  ],
  ['a question that is still open', { loading: true }, 'Loading results for the query. Please wait..'],
  ['no rows', { columns, data: [] }, 'stock of silkNo result obtained'],
  [
    'no rows for a question without a last word',
    { queryString: { partialQuery: 'stock', currentWord: null } },
    'stockNo result obtained',
  ],
  [
    'one value',
    { columns: { Value: 'C' }, data: [{ Value: '4,50,000.00' }] },
    'Value4,50,000.00stock of silk',
  ],
  ['several rows', { columns, data: [{ Value: 0, Item: 'Silk' }, { Item: 'Jute' }] }, 'ItemValueSilk0Jute'],
])('the answer to a question may be %s', (_, result, shown) => {
  // The case is spread after the question, so that it can bring a `queryString` of its own.
  expect(show(<TidewellResultsView queryString={question} {...result} />).text()).toBe(shown);
});

test('an answer can be folded away', () => {
  const view = show(<TidewellResultsView collapsible loading />);
  expect(view.text()).toMatch(/^Hide contextLoading/);
  view.tap();
  // Folded, only the label of the button is left, and it now offers the opposite.
  expect(view.text()).toBe('Show context');
});
