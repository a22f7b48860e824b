/*
 * Renders `TaskDetailView` with hand-made state and checks the values, the context above them and
 * the waiting screen. `draw` sets the route to id 100, so a task needs that id to be shown at all.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, expect, test } from 'vitest';
import type { TaskRecord } from '../models/records';
import { TaskDetailView } from './task_detail_view';

// `draw` leaves its page in the body, so it is cleared for the next test.
afterEach(() => document.body.replaceChildren());

/**
 * The task below has no `duration`, so the expected pairs show that a column without its property
 * is left out. `sticky` is false and still gets its row.
 */
const columns = [
  { id: 'subject', display_id: 'subject', label: 'Subject', type: 'text' },
  { id: 'assigned_to_id', display_id: 'assigned_to_ids', label: 'Assigned To', options: 'multi' },
  { id: 'importance', display_id: 'importance', label: 'Importance' },
  { id: 'sticky', display_id: 'sticky', label: 'Sticky' },
  { id: 'closes', display_id: 'expected_closure_date', label: 'Closes On', type: 'date' },
  { id: 'resources', display_id: 'resources', label: 'Resources', type: 'list-items' },
  { id: 'duration', display_id: 'duration', label: 'Duration' },
];

/**
 * `assigned_to` has to be set, or the view draws neither values nor notes. The note is dated
 * 7,200,000 ms before now, which keeps "2 hours ago" true whenever the test runs.
 */
const stockAudit = {
  id: 100,
  subject: 'Stock audit',
  assigned_to: { id: 204, label: 'Kavya' },
  assigned_to_ids: [
    { id: 204, label: 'Kavya' },
    { id: 221, label: 'Jayesh' },
  ],
  importance: { id: 1, label: 'Critical' },
  sticky: false,
  expected_closure_date: '2025-03-05 18:30:00',
  resources: ['Read https://a.example/x, then www.b.example/y.', 'Ask Anjali'],
  notes: [{ author: 'Anjali', created_at: Date.now() - 7_200_000, note: ['Take last year’s.', 'Call me.'] }],
};

function draw(task: TaskRecord | null) {
  const page = document.body.appendChild(document.createElement('div'));
  const taskInView = { task, loading: false, failed: false };
  const tasks = { expel: { taskInView, definitions: columns, activeTab: 'All' }, digest: {} };
  // `act` runs the effects before it returns, so the queries see the finished page.
  act(() => render(<TaskDetailView options={{ id: 100 }} tasks={tasks} />, page));
  const textsOf = (selector: string) =>
    [...page.querySelectorAll(selector)].map(({ textContent }) => textContent);
  return { page, textsOf };
}

test('a task shows the values that its list names, each in its own way', () => {
  const { page, textsOf } = draw(stockAudit);
  expect(textsOf('.pair')).toEqual([
    'SubjectStock audit',
    'Assigned ToKavya, Jayesh',
    'ImportanceCritical',
    'StickyNo',
    'Closes On2025-03-05',
    'ResourcesRead https://a.example/x, then www.b.example/y.Ask Anjali',
  ]);
  const links = [...page.querySelectorAll('a')].map((link) => link.getAttribute('href'));
  expect(links).toEqual(['https://a.example/x', 'https://www.b.example/y']);
  expect(textsOf('.two-sided-entry')).toEqual(['Anjali said 2 hours ago:Take last year’s.Call me.']);
});

const question = {
  skew_id: 703,
  description_context: {
    reason: 'question' as const,
    context: { queryString: { partialQuery: 'unsold items' }, columns: { Item: 'S' }, data: [] },
  },
};
const notification = {
  skew_id: 703,
  description_context: {
    reason: 'notification' as const,
    context: { title: 'Closed late', body: 'Three counters' },
  },
};

// The second case puts the question first, so the reason must decide and not the order. The third
// differs from the first only in its `skew_id`.
test.each([
  ['a question', [question], 'unsold items'],
  ['a notification before a question', [question, notification], 'Closed late'],
  ['nothing that was made elsewhere', [{ ...question, skew_id: 1 }], undefined],
])('above a task stands what it was made from: %s', (_, contexts, heading) => {
  const { textsOf } = draw({ id: 100, contexts });
  expect(textsOf('main h2, main h3')).toEqual(heading ? [heading] : []);
});

test('before there is a task, the screen waits', () => {
  // `loading` is false here, so the title follows from the missing task alone.
  const { textsOf } = draw(null);
  expect(textsOf('h1')).toEqual(['Loading']);
  expect(textsOf('.pair')).toEqual([]);
});
