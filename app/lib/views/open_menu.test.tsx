/*
 * Opens the menu of one row, draws the list again with another answer, and looks at whether the
 * menu's text is still there.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test } from 'vitest';
import { MenuRow } from './menu_row';
import { useMenusClosedWith } from './open_menu';

interface Call {
  id: number;
  status?: string;
}

function Calls({ calls }: { calls: readonly Call[] }) {
  useMenusClosedWith(calls);
  return calls.map(({ id }) => (
    <MenuRow key={id} name={`Call ${id}`} menu={<li>Take Action</li>}>
      {null}
    </MenuRow>
  ));
}

// Rows are compared by place and content, as far as the old list went. With 7, 5 before, 7, 5, 3
// matches at both places, while 9, 7, 5 already differs at the first.
test.each<[string, string, Call[]]>([
  ['stays open', 'the same rows', [{ id: 7 }, { id: 5 }]],
  ['stays open', 'a further page', [{ id: 7 }, { id: 5 }, { id: 3 }]],
  ['closes', 'a newer row', [{ id: 9 }, { id: 7 }, { id: 5 }]],
  ['closes', 'a row that has changed', [{ id: 7, status: 'closed' }, { id: 5 }]],
])('the menu of a row %s when the answer brings %s', (outcome, _, answer) => {
  const page = document.createElement('ul');
  const draw = (calls: Call[]) => act(() => render(<Calls calls={calls} />, page));
  draw([{ id: 7 }, { id: 5 }]);
  act(() => page.querySelector<HTMLElement>('[aria-label="Actions for Call 7"]')?.click());
  // The rows have no text of their own, and an entry is drawn only while its menu is open.
  expect(page.textContent).toBe('Take Action');
  draw(answer);
  expect(page.textContent).toBe(outcome === 'closes' ? '' : 'Take Action');
});
