/*
 * Checks through the server's endpoints that a change made in one place shows in the others, and
 * that it changes nothing more than it should. Requests mostly go through as, which signs somebody
 * in and returns a function that posts when it is given a body and gets otherwise. Nothing is
 * reset between tests, so they run in order on shared data and leave their changes behind. Several
 * rely on what the demo data holds at the start, such as a balance or the order of planned visits.
 */
import { expect, test } from 'vitest';
import { daysFromNow } from './days';
import { people } from './people';
import { server } from './server';
import { credentialsOf } from './session';

/** Asks, or sends, as somebody who is signed in. */
function as(user: string) {
  // An unknown user isn't an error here: the request then goes out without credentials.
  const person = people.find((each) => each.user === user);
  const headers = person ? credentialsOf(person) : {};
  return async (path: string, json?: object) => {
    // Spread into the request only when there is a body. A GET must not carry one, and without
    // json the method stays at its default.
    const sent = { method: 'POST', body: JSON.stringify(json) };
    const answer = await server.request(`/vantro/${path}`, {
      headers: { ...headers, ...(json && { 'content-type': 'application/json' }) },
      ...(json && sent),
    });
    // The HTTP status isn't looked at, so a refusal shows up in a test as a field that is missing
    // from the answer.
    return answer.json();
  };
}

const SUBMIT = 'reminder_next_action_submit.php';

test('what became of a reminder shows in the plan, the list and the record, wherever it was told', async () => {
  const kavya = as('kavya');
  // Found by name, so the place of the visits within the plan doesn't matter.
  const visits = async () => {
    const { planned_tasks } = await kavya('tomorrow_plan_menu.php?purpose=history');
    return planned_tasks.find(({ task_name }: { task_name: string }) => task_name === 'Customer Visits');
  };
  const listed = async () => {
    const page = 'offset=0&page_size=100&purpose=appointment';
    const { appointment_list } = await kavya(`get_reminder_summary.php?${page}`);
    return appointment_list.map(({ id }: { id: string }) => id);
  };
  // The test depends on this order in the demo data: first an open visit, then one that is done,
  // then the one to be called off. The next lines check the first two.
  const [appointment, done, followup] = (await visits()).grouped_tasks;
  expect([appointment.status, done.status]).toEqual(['1', '2']);
  expect(await listed()).toContain(appointment.rem_id);
  expect(await listed()).not.toContain(done.rem_id);

  const remarks = 'Showed both counters';
  // The first report names the reminder by id with purpose appointment, the next by rem_id with
  // purpose tomorrow_plan. Both have to reach the same plan.
  await kavya(SUBMIT, { purpose: 'appointment', id: appointment.rem_id, result: 'done', remarks });
  expect(await listed()).not.toContain(appointment.rem_id);
  await kavya(SUBMIT, { purpose: 'tomorrow_plan', rem_id: followup.rem_id, reason: 'away', remarks });
  const { grouped_tasks } = await visits();
  // The first visit goes from '1' to '2' because it was done, and the third ends at '5' because of
  // the reason away. The second stays at '2'.
  expect(grouped_tasks.map(({ status }: { status: string }) => status).slice(0, 4)).toEqual([
    '2',
    '2',
    '5',
    '2',
  ]);
});

test('what comes next about a customer is on the list of whoever has said so', async () => {
  const kavya = as('kavya');
  const trainings = async () => {
    // Forty days ahead is a day on which the list has to be empty at first.
    const page = `offset=0&page_size=100&purpose=appointment&date=${daysFromNow(40)}`;
    const { appointment_list } = await kavya(`get_reminder_summary.php?${page}`);
    // Cutting 11 characters drops the date and the separator after it, which leaves the time, such
    // as 16:30:00.
    return appointment_list.map(({ cust_id, action, datetime }: Record<string, string>) => [
      cust_id,
      action,
      datetime?.slice(11),
    ]);
  };
  // Shows that the entry found at the end comes from the request below and wasn't there before.
  expect(await trainings()).toEqual([]);
  const next = { next_action: '6', next_date: daysFromNow(40), next_time: '16:30' };
  await kavya(SUBMIT, {
    purpose: 'followup_activity',
    cust_id: 'C-204402',
    remarks: 'They liked it',
    ...next,
  });
  // The action '6' comes back as its name, and the time has gained seconds.
  expect(await trainings()).toEqual([['C-204402', 'Training', '16:30:00']]);
});

test('a planned visit that is moved to another day is not done', async () => {
  const kavya = as('kavya');
  const page = 'offset=0&page_size=100&purpose=appointment';
  // Takes whichever appointment is listed first. With an empty list the destructuring throws, and
  // the test fails here.
  const [{ id }] = (await kavya(`get_reminder_summary.php?${page}`)).appointment_list;
  // The visit has to be in today's plan before it can be moved out of it, so this comes before the
  // new date is sent.
  await kavya('task_plan_submit.php', {
    rem_id: id,
    plan_date: daysFromNow(0),
    start_time: '20:00',
    duration: 10,
  });
  await kavya(SUBMIT, { purpose: 'appointment', id, new_date: daysFromNow(3), remarks: 'Closed today' });
  const { planned_tasks } = await kavya('tomorrow_plan_menu.php?purpose=history');
  // Expects '3', where a visit that was done has '2'. toMatchObject also compares the length of
  // arrays, so this task must hold exactly one visit.
  expect(planned_tasks.at(-1)).toMatchObject({ status: '3', grouped_tasks: [{ status: '3' }] });
});

test('a correction changes nothing else about a customer', async () => {
  const kavya = as('kavya');
  const customer = 'C-204402';
  const contacts = async () =>
    (await kavya(`customer_search.php?purpose=customer_name&search_text=${customer}`)).customer_list[0]
      .customer_contacts;
  const before = await contacts();
  // Guards the comparison at the end, which two empty lists would pass as well.
  expect(before).toHaveLength(3);
  const { contact_details, ...record } = await kavya(
    `get_customer_contact_details.php?lead_code=${customer}`,
  );
  // Contacts and address go back just as they were read, under the names that this route takes, so
  // a difference afterwards comes from the saving.
  await kavya('customer_contact_edit_submit.php', {
    cust_id: customer,
    cust_name: 'Kadamba Silks',
    customer_contacts: contact_details,
    customer_address: record.address_details,
  });
  expect(await contacts()).toEqual(before);
});

test('to decide on a quotation leaves those who asked for the others as they are', async () => {
  const anita = as('anita');
  const asked = async () => {
    const page = 'purpose=approval&filter=quotation&offset=0&page_size=100';
    const { approval_list } = await anita(`get_reminder_summary.php?${page}`);
    return approval_list.map(({ id, order_by }: Record<string, string>) => [id, order_by]);
  };
  // Sets the first quotation apart and keeps the rest with their order_by. After the decision
  // exactly that rest must remain, in the same order and with the same names.
  const [[id], ...others] = await asked();
  await anita(SUBMIT, { purpose: 'quotation_approval', id, decision: 'approve' });
  expect(await asked()).toEqual(others);
});

test('a payment is taken off what the customer owes, everywhere', async () => {
  const kavya = as('kavya');
  const customer = 'C-204403';
  const owed = async () => {
    const { closing_balance } = await kavya(`account_summary.php?cust_id=${customer}`);
    const { customer_list } = await kavya('outstanding_mgmt.php?id=all&offset=0&page_size=100');
    const debtor = customer_list.find(({ cust_id }: { cust_id: string }) => cust_id === customer);
    // One figure comes from the customer's account, the other from the list of debtors, so the
    // test fails if a payment reaches just one of them.
    return [closing_balance.amount, debtor.outstanding_amt];
  };
  // The starting balance is fixed by the demo data: 18,635 less the 8,635 paid below leaves
  // 10,000.
  expect(await owed()).toEqual(['18,635', '18,635']);
  const receipt = { receipt_entry_for: '2', receipt_amount: '8635' };
  await kavya(SUBMIT, { purpose: 'followup_activity', cust_id: customer, remarks: 'Paid', ...receipt });
  expect(await owed()).toEqual(['10,000', '10,000']);
});

test('a lead that has just been made has no past, and no more is known of it than was put in', async () => {
  const kavya = as('kavya');
  const ravi = { contact_person_name: 'Ravi', contact_designation: '3' };
  const { lead_code } = await kavya('new_lead.php', {
    shop_name: 'Kadamba Metals',
    contact_list: [{ ...ravi, contact_dtl: [{ contact_info: '5550000001' }] }],
    product: '2',
    lead_address: { pin_code: '641002', location_name: 'Clock Bazaar' },
  });
  const { transactions } = await kavya(`account_summary.php?cust_id=${lead_code}`);
  const { local } = await kavya(`quotation_meta_form.php?cust_id=${lead_code}`);
  // installationsOf gives a new lead nothing. Without that rule its place among the customers
  // could earn it a server that it never bought.
  expect([transactions, local.installation_details]).toEqual([[], []]);
  const record = await kavya(`get_customer_contact_details.php?lead_code=${lead_code}`);
  // Compares just the fields named here. The designation and the product are those sent above,
  // while vertical was never sent and has to be empty.
  expect(record).toMatchObject({
    can_edit_cust_name: true,
    contact_details: [{ designation_id: '3' }],
    interested_product_details: ['2'],
    business_details: { vertical: '' },
  });
});

test("a partner's new picture takes the place of the one in the profile", async () => {
  const imran = as('imran');
  const person = people.find(({ user }) => user === 'imran');
  // Sent without the helper, which would turn it into JSON. No content type is set by hand,
  // because the request derives it from the form along with the boundary between its parts.
  const body = new FormData();
  body.append('upfile1', new File(['a shop'], 'shop.jpg', { type: 'image/jpeg' }));
  body.append('lead_code', person?.leadCode ?? '');
  const headers = person && credentialsOf(person);
  await server.request('/vantro/vantro_upload.php', { method: 'POST', headers, body });
  const { summary } = await imran('partner_profile_update.php');
  // The profile gives a path to the picture. Fetching it and comparing the content proves that the
  // new file is served, not just that a link exists.
  const { value } = summary.find(({ label }: { label: string }) => label === 'Shop front');
  expect(await (await server.request(value)).text()).toBe('a shop');
});
