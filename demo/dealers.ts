/*
 * Serves a dealer's dashboard, the customer lists behind its cards, and the form for acting on one
 * installation. The id of a list row leads to its form, and submitting that form puts a changed
 * copy of the row into the shared installations array at the same index. Cards and lists are
 * computed from that array on every request, so they show the change the next time they are asked
 * for.
 */
import { type Context, Hono } from 'hono';
import { dayField, named, shown } from './action_form_parts';
import { cards, type Installation, installations, isWithin } from './dealer_data';
import { signedIn } from './session';
import { pagesInTabs } from './tab_pages';

/** A dealer's home. */
export const dealers = new Hono();

// The predicate is for use on the server and is left out of what is sent.
dealers.get('/vantro/dealer_dashboard.php', (c) => c.json(cards().map(({ holds: _, ...card }) => card)));

dealers.get('/vantro/send_mail.php', (c) =>
  c.json({ message: `The DSF file is on its way to ${signedIn(c).email}` }),
);

dealers.get('/vantro/get_dealer_customers_list.php', (c) => {
  const { purpose, tab, ...asked } = c.req.query();
  const card = cards().find(({ id }) => id === purpose);
  // An unknown card gives empty lists, not an error. asked also holds other query parameters, but
  // isWithin reads just the two dates.
  const found = card ? installations.filter((each) => card.holds(each) && isWithin(asked, each)) : [];
  const retail = found.filter(({ trade }) => trade === 'retail');
  const food = found.filter(({ trade }) => trade === 'food');
  // The counts below are taken from the whole lists, while page is applied to the rows that go
  // out.
  const page = pagesInTabs(asked, tab);
  return c.json({
    tessu_count: retail.length,
    palvane_count: food.length,
    tessu_customer_list: page('tessu', retail),
    palvane_customer_list: page('palvane', food),
  });
});

/**
 * Gives -1 for an unknown or missing id. Reading the array at -1 yields undefined, which the
 * callers turn into a 404.
 */
const placeOf = (id: string | undefined) => installations.findIndex((each) => each.id === id);
const unknown = (c: Context) => c.json({ message: 'This customer is no longer yours' }, 404);

/** A row's id names its form. With a licence type it asks what it means to allocate one. */
dealers.get('/vantro/dealer_meta_form.php', (c) => {
  const { purpose, license_type } = c.req.query();
  const row = installations[placeOf(purpose)];
  if (!row) return unknown(c);
  if (license_type === undefined) return c.json(actionForm(row));
  // A submitted allocation sets the type to '1', so asking for the terms again ends here.
  if (row.license_type !== '2') return c.json({ message: `${row.cust_name} has its ALR already` }, 409);
  return c.json(termsFor(row));
});

dealers.post('/vantro/dealer_meta_form_submit.php', async (c) => {
  const { id, license_type, result, remarks } = await c.req.json();
  const place = placeOf(id);
  const row = installations[place];
  if (!row) return unknown(c);
  // A licence type in the body marks an allocation, and result and remarks are then ignored.
  if (license_type) {
    // With type '1' the row leaves the ALR card and its count.
    installations[place] = { ...row, license_type: '1', message: 'The ALR is allocated' };
    return c.json({ message: `The ALR of ${row.cust_name} is allocated` });
  }
  const isRenewed = result === 'renewed';
  // Remarks win over the standard text for the result. The purpose is spread last so that it
  // overrides the row's own: a renewed row becomes a follow-up and drops out of the renewals card,
  // while for other results spreading false adds nothing.
  installations[place] = {
    ...row,
    message: remarks || RESULTS[result],
    ...(isRenewed && { purpose: 'dealer_followup' }),
  };
  return c.json({ message: `What you did for ${row.cust_name} is saved` });
});

/** The people at a shop who can be spoken to. */
dealers.get('/vantro/dealer_contacts.php', (c) => {
  // Takes the first query parameter whatever its name, so the field that asks may have any id.
  const [text = ''] = Object.values(c.req.query());
  // Missing contacts and empty names turn into empty arrays, which flatMap drops.
  const names = installations
    .flatMap(({ customer_contacts }) => customer_contacts ?? [])
    .flatMap(({ contact_name }) => contact_name || []);
  const found = [...new Set(names)].filter((name) => name.toLowerCase().includes(text.toLowerCase()));
  return c.json(found.map((name) => ({ label: name, value: name })));
});

/**
 * The keys are both the choices of the form and the values it submits as result, so renaming
 * 'renewed' means changing the submit route as well.
 */
const RESULTS: Record<string, string> = {
  renewed: 'Renewed',
  thinks: 'Thinks it over',
  not_reached: 'Nobody reached',
};

/**
 * The lookup 'results' has to be a key of local, from which the radio buttons get their choices.
 */
const actionForm = ({ description }: Installation) => ({
  definitions: shown([
    {
      id: 'product',
      type: 'text',
      label: 'Product',
      value: description,
      disabled: true,
      validators: ['none'],
    },
    { id: 'result', type: 'local', options: 'radio', label: 'Result', lookup: 'results' },
    {
      id: 'spoke_to',
      type: 'async_combo',
      label: 'Spoke to',
      options: 'single',
      url: '/vantro/dealer_contacts.php',
    },
    { ...dayField('next_date', 'Next call', 'Next Step'), validators: ['none'] },
    { id: 'remarks', type: 'text_block', label: 'Remarks', tag: 'Next Step', validators: ['none'] },
  ]),
  local: { results: named(RESULTS) },
  editable: true,
});

/**
 * Describes the step without taking it. The licence type changes when the submit route is called.
 */
const termsFor = ({ cust_name, cust_id, description }: Installation) => ({
  content: [
    { title: 'Customer', desc: [{ label: cust_name }, { label: cust_id }] },
    {
      title: 'What happens',
      desc: [
        { label: `One ALR of yours goes to "${description}".` },
        { label: 'It can be used from tomorrow on, and can not be taken back.' },
      ],
    },
  ],
  btn_label: 'Allocate',
});
