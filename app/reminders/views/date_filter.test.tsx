/*
 * Draws the filter panel into a detached element and tells from its single button which of its two
 * layouts came out.
 */
import { render } from 'preact';
import { expect, test } from 'vitest';
import type { MasterLists } from '../../master/master_lists';
import { DateFilter } from './date_filter';

// A list with a `purpose` but no values still gets "Go"; an empty object does not.
test.each<[buttons: string, masterStore: MasterLists | undefined]>([
  ['Go', { leadStatusList: { purpose: 'lead_status_list', values: [] } }],
  ['Reset', { leadStatusList: {} }],
  ['Reset', undefined],
])('"%s" is offered with the master lists %j', (name, masterStore) => {
  const page = document.createElement('div');
  render(<DateFilter visible onDateChange={() => {}} masterStore={masterStore} />, page);
  expect([...page.querySelectorAll('button')].map(({ textContent }) => textContent)).toEqual([name]);
});
