/*
 * Draws the header into a detached element and records each term it triggers on the bus, through
 * an event made for this test alone.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test } from 'vitest';
import { BUS } from '../../context/bus';
import { event } from '../../context/event';
import { ListSearchHeader } from './list_search_header';

test('a list opens with its search closed and emptied, and closing the box empties it again', () => {
  const updateSearchTerm = event<[term: string]>('customers of a chart');
  const terms: string[] = [];
  BUS.bind(updateSearchTerm, (term) => terms.push(term));
  const page = document.createElement('div');
  const press = (label: string) =>
    act(() => page.querySelector<HTMLElement>(`[aria-label="${label}"]`)?.click());

  act(() =>
    render(
      <ListSearchHeader title="Demo" details={{ searchTerm: 'kaveri' }} eventRoot={{ updateSearchTerm }} />,
      page,
    ),
  );
  // The box stays shut although the details still hold 'kaveri'.
  expect(page.querySelector('input')).toBeNull();
  // This one empty term comes from the effect on mounting, which turns null into ''.
  expect(terms).toEqual(['']);

  press('Search');
  expect(page.querySelector('input')).not.toBeNull();
  press('Close search');
  // Opening added no term, so the second '' comes from closing.
  expect(terms).toEqual(['', '']);
});
