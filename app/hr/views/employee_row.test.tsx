/*
 * Checks which ways to reach an employee a row offers, by drawing it into an element outside the
 * document. The phone module is mocked, so each case decides whether calls go through the app
 * server.
 */
import { render } from 'preact';
import { expect, test, vi } from 'vitest';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { isCloudCallAllowed } from '../../lib/phone';
import type { Employee } from '../models/hub';
import { EmployeeRow } from './employee_row';

// Without a return value the mock gives undefined, which counts as not allowed, so the first
// drawing has plain links.
vi.mock('../../lib/phone', () => ({ isCloudCallAllowed: vi.fn() }));

const manoj = {
  emp_name: 'Manoj Pillai',
  mobile: ['5551000005', '5551200190'],
  mail_id: 'manoj@lumora.example',
};

function drawn(employee: Employee): HTMLElement {
  const page = document.createElement('div');
  render(<EmployeeRow employee={employee} />, page);
  return page;
}

test('each number and the mail address lead to the phone, or calls go through the app server', () => {
  const links = [...drawn(manoj).querySelectorAll('a')].map((link) => link.getAttribute('href'));
  expect(links).toEqual(['tel:5551000005', 'tel:5551200190', 'mailto:manoj@lumora.example']);

  vi.mocked(isCloudCallAllowed).mockReturnValue(true);
  const call = vi.fn();
  BUS.bind(events.settings.makeCall, call);
  // The row is drawn again because the choice between link and button is made while rendering.
  // Button 1 is the second number.
  drawn(manoj).querySelectorAll('button')[1]?.click();
  expect(call.mock.calls).toEqual([['5551200190']]);
});

// Records of the wrong shape must still draw: a number or an object as the name, an empty mobile
// number, an object or a list where text belongs.
test.each([['{}'], ['{"emp_name":7,"mobile":[""]}'], ['{"emp_name":{},"mobile":{},"mail_id":[]}']])(
  'the employee %s is shown without ways to reach them',
  (employee) => {
    expect(drawn(JSON.parse(employee)).querySelector('a, button')).toBeNull();
  },
);
