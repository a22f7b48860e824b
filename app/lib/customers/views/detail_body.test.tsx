/*
 * Tests what the page says when a detail has no groups to show. Null data that isn't loading reads
 * as a failure, while an empty list is a valid answer.
 */
import { render } from 'preact';
import { expect, test, vi } from 'vitest';
import { events } from '../../../context/events';
import type { Detail } from '../detail_groups';
import { DetailBody } from './detail_body';

test.each<[string, Detail['data'], string]>([
  ['failed', null, 'Could not load the details. Check the network and try again.'],
  ['has nothing in it', [], 'No details yet'],
])('a detail that %s says so', (_, data, text) => {
  const page = document.createElement('div');
  // `failed` is left out, so the text depends on `data` and `loading` alone.
  const detail = { data, loading: false };
  render(
    <DetailBody
      detail={detail}
      load={vi.fn()}
      viewMore={events.customers.customer_details}
      custId="C-1"
      routingOpts={{}}
    />,
    page,
  );
  expect(page.querySelector('main')?.textContent).toContain(text);
});
