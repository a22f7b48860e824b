import { render } from 'preact';
import { expect, test } from 'vitest';
import { leaveRecordsOut } from './leave_records_out';

test('a record in place of a text takes nothing else with it', () => {
  leaveRecordsOut();
  const page = document.createElement('div');
  const name = Object.freeze({ first: 'Kaveri' }) as unknown as string;
  render(
    <ul>
      <li>{name}</li>
      <li>
        {name}, <b>Nashik</b>
      </li>
    </ul>,
    page,
  );
  expect(page.innerHTML).toBe('<ul><li></li><li>, <b>Nashik</b></li></ul>');
});
