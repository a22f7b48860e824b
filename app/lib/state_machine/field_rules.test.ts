/*
 * Checks how an answer in one field changes others: whether they show, what they are called, what
 * they hold and what they are checked for. Each test builds a small form from definitions and
 * answers its fields in turn. Answers add up on the same form, so a step starts from what the
 * steps before it left, and reordering them changes what is proved. expectShown takes the full
 * list of visible fields, which means that a field left out of it is expected to be hidden.
 * Showing and hiding come first, then rewritten fields, then checks, and at the end warnings and
 * the reuse of records.
 */
import { expect, test, vi } from 'vitest';
import { formOf, Scenario, scenario } from './scenario';
import type { FieldTransition } from './types';

/**
 * The extra entries are spread last, so a caller can add conditions or override any default of the
 * rule.
 */
const shows = (
  target: string[],
  onValue: unknown[],
  more: Partial<FieldTransition> = {},
): FieldTransition => ({
  type: 'state',
  state: 'on',
  onValue,
  target,
  ...more,
});

const hidden = { state: 'off' };

// "amount" is listed for both 'won' and 'lost', so it stays when the answer moves from one to the
// other, while the two fields asked for by 'lost' alone go away.
test('a value shows the fields that it asks for, and another value hides them again', () => {
  scenario({
    status: { transitions: [shows(['reason', 'competitor'], ['lost']), shows(['amount'], ['won', 'lost'])] },
    reason: hidden,
    competitor: hidden,
    amount: hidden,
    remarks: {},
  })
    .expectShown('status', 'remarks')
    .answer('status', 'lost')
    .expectShown('status', 'reason', 'competitor', 'amount', 'remarks')
    .answer('status', 'won')
    .expectShown('status', 'amount', 'remarks')
    .answer('status', null)
    .expectShown('status', 'remarks');
});

// Entries are compared as text, so 2 and '2' are the same, but whole, so '12' does not match '1'.
// Negated entries let null and '' fire, as neither is excluded. A list is looked up in the entries
// as they stand, "!" included: ['3'] finds no '3' among '!1' and '!2' and stays silent.
test.each<[rule: string, onValue: unknown[], firing: unknown[], silent: unknown[]]>([
  ['a listed value', ['1', 2], ['1', '2', 2], ['12', null, '']],
  ['any value but the listed ones', ['!1', '!2'], ['3', null, ''], ['1', '2', ['3']]],
  ['any value at all', ['*'], ['x', '', ['1']], [null]],
  ['one of several ticked boxes', ['2'], [['1', '2']], [['1'], []]],
  [
    'one of several chosen options',
    ['2'],
    [[{ label: 'Two', value: '2' }]],
    [[{ label: 'One', value: '1' }]],
  ],
])('a field shows on %s', (_rule, onValue, firing, silent) => {
  const form = scenario({ source: { transitions: [shows(['target'], onValue)] }, target: hidden });
  // A value that does not match hides the target again, so every firing value is put to the test,
  // not just the first one that shows it.
  for (const value of firing) form.answer('source', value).expectShown('source', 'target');
  for (const value of silent) form.answer('source', value).expectShown('source');
});

test('hiding a field hides what it had shown, and showing it again waits for its next value', () => {
  const form = scenario({
    kind: { transitions: [shows(['product'], ['sale'])] },
    product: { ...hidden, transitions: [shows(['version'], ['tally'])] },
    version: hidden,
  });
  form.answer('kind', 'sale').answer('product', 'tally').expectShown('kind', 'product', 'version');
  form.answer('kind', 'visit').expectShown('kind');
  // "product" kept its value 'tally' while hidden, yet "version" does not come back with it: the
  // rule of "product" runs when that field is answered, not when it reappears.
  form.answer('kind', 'sale').expectShown('kind', 'product').expectValue('product', 'tally');
  form.answer('product', 'tally').expectShown('kind', 'product', 'version');
});

// 'y' hides "two", which hides "three", whose targets are "one" and "two" again. The walk has to
// stop there, and it must not take away the field that the user is in.
test('fields that show each other in a circle are hidden once, and the one being filled in stays', () => {
  scenario({
    one: { transitions: [shows(['two'], ['x'])] },
    two: { transitions: [shows(['three'], ['x'])] },
    three: { transitions: [shows(['one', 'two'], ['x'])] },
  })
    .answer('one', 'y')
    .expectShown('one');
});

test('a field shows only while its further conditions hold, and a failing one leaves it as it was', () => {
  const conjunction = [{ key: 'size', value: ['large'] }];
  const form = scenario({
    size: {},
    kind: { transitions: [shows(['discount'], ['sale'], { conjunction })] },
    discount: hidden,
  });
  // The rule belongs to "kind", so "kind" is answered after each change of "size" to have it run
  // with the new size.
  form.answer('kind', 'sale').expectShown('size', 'kind');
  form.answer('size', 'large').answer('kind', 'sale').expectShown('size', 'kind', 'discount');
  // The value matches but the condition fails, which neither shows nor hides: "discount" stays
  // from the step before. Only 'visit', a value that does not match, hides it.
  form.answer('size', 'small').answer('kind', 'sale').expectShown('size', 'kind', 'discount');
  form.answer('kind', 'visit').expectShown('size', 'kind');
});

test('a condition can ask what the record says in place of a field', async () => {
  const conjunction = [{ key: 'plan', value: ['gold'], type: 'form_elements' }];
  const data = formOf({
    kind: { transitions: [shows(['gift'], ['sale'], { conjunction })] },
    gift: hidden,
  });
  const form = new Scenario();
  await form.open({ id: '1', data });
  // Opened without a record, the condition counts as failed, not as met.
  form.answer('kind', 'sale').expectShown('kind');
  await form.open({ id: '2', data, formElements: { plan: 'tin' } });
  form.answer('kind', 'sale').expectShown('kind');
  await form.open({ id: '3', data, formElements: { plan: 'gold' } });
  form.answer('kind', 'sale').expectShown('kind', 'gift');
});

test('an alternative condition keeps fields from being hidden, directly and through others', () => {
  const or_conjunction = [{ key: 'keep', value: ['yes'] }];
  const form = scenario({
    keep: {},
    one: { transitions: [shows(['two'], ['x'])] },
    two: { transitions: [shows(['three'], ['x'], { or_conjunction })] },
    three: {},
    four: { transitions: [shows(['three'], ['x'], { or_conjunction })] },
  });
  // Answering "one" hides "two" and would go on to "three", but the alternative condition on the
  // rule of "two" holds while "keep" is 'yes'. The next line tries the same directly from "four".
  form.answer('keep', 'yes').answer('one', 'y').expectShown('keep', 'one', 'three', 'four');
  form.answer('four', 'y').expectShown('keep', 'one', 'three', 'four');
  // With "keep" at 'no' nothing protects "three" any longer, and the same answer in "four" hides
  // it.
  form.answer('keep', 'no').answer('four', 'y').expectShown('keep', 'one', 'four');
});

test('a value rewrites captions, required checks, states and values of other fields', () => {
  const form = scenario({
    mode: {
      modifications: [
        {
          type: 'label_mapper',
          target: ['number'],
          onValue: { cheque: 'Cheque number', card: 'Card number' },
        },
        { type: 'mandatory', target: ['number'], onValue: ['cheque'] },
        { type: 'state', target: ['bank'], onValue: ['cash'], state: 'off' },
        { type: 'value_setter', target: ['days'], onValue: { cheque: '3', card: '1' } },
      ],
    },
    number: { label: 'Number' },
    bank: { value: 'North' },
    days: {},
  });

  form.answer('mode', 'cheque').expectMessage('number', 'This field is required').expectValue('days', '3');
  expect(form.shown('number').object.label).toBe('Cheque number');

  form.answer('mode', 'card').expectNoMessage('number').expectValue('bank', 'North').expectValue('days', '1');

  // 'cash' has no entry in the map of the value setter, so "days" loses the '1' that 'card' had
  // put there instead of keeping it.
  form.answer('mode', 'cash').expectShown('mode', 'number', 'days').expectValue('days', undefined);
  // "bank" returns empty: being switched off by this kind of rule drops its value 'North', unlike
  // a field hidden by a transition, which keeps what it held.
  form.answer('mode', 'card').expectShown('mode', 'number', 'bank', 'days').expectValue('bank', null);
});

// Here 'b' is chosen too, but "licence" stays hidden, since the field also carries a value setter
// and just 'a' counts for both. Without one, as in the table above, ['1', '2'] does fire a rule
// for '2'.
test('of several choices the first one sets values and shows fields', () => {
  scenario({
    products: {
      modifications: [{ type: 'value_setter', target: ['price'], onValue: { a: '10', b: '20' } }],
      transitions: [shows(['licence'], ['b'])],
    },
    price: {},
    licence: hidden,
  })
    .answer('products', ['a', 'b'])
    .expectValue('price', '10')
    .expectShown('products', 'price');
});

// The start value '1,3' must fire the rule for '3' without any answer being given, and the
// submission must carry the same joined text, not a list.
test('several choices that come from the server as one text count one by one, and go back as they came', async () => {
  const products = { options: 'multi', value: '1,3', transitions: [shows(['licence'], ['3'])] };
  const form = scenario({ products, licence: hidden }).expectShown('products', 'licence');
  await form.submit();
  expect(form.requests[0]?.body).toMatchObject({ products: '1,3' });
});

test('a field is required exactly while another, shown field asks for it', () => {
  const asks: FieldTransition = {
    type: 'validation',
    onValue: ['yes'],
    target: ['mail'],
    targetValidation: 'required',
  };
  const form = scenario({
    section: { transitions: [shows(['contact'], ['open'])] },
    contact: { transitions: [asks] },
    mail: { validators: ['email'] },
  });
  form.answer('contact', 'yes').expectMessage('mail', 'This field is required').expectSavable(false);
  form.answer('contact', 'no').expectNoMessage('mail').expectSavable();
  // The demand comes on top of the field's own check: 'ann' satisfies "required" but still fails
  // as an address.
  form.answer('contact', 'yes').answer('mail', 'ann').expectMessage('mail', 'Invalid Email address');
  form.answer('mail', null).expectSavable(false);
  // Closing the section hides "contact", and its demand on "mail" goes with it, although "contact"
  // still holds 'yes' and "mail" is empty.
  form.answer('section', 'closed').expectShown('section', 'mail').expectNoMessage('mail').expectSavable();
});

test('whoever owns the form changes what a field is checked for', () => {
  const form = scenario({ mail: { value: 'ann' } }).expectSavable();
  form.form.define('mail', { validators: ['email'] });
  form.expectMessage('mail', 'Invalid Email address').expectSavable(false);
  // The new list takes the place of the old one, so 'none' is enough to get rid of the address
  // check.
  form.form.define('mail', { validators: ['none'] });
  form.expectSavable();
});

test('a section is filled in completely or not at all', () => {
  const member = { tag: 'Bank', validators: ['group::all_or_none'] };
  // "remarks" shares the tag but is exempt. If it counted, filling in "account" and "branch" would
  // still leave the section incomplete.
  const form = scenario({
    account: member,
    branch: member,
    remarks: { ...member, skip_group_validation: true },
  });
  // The message belongs to the section and is kept under its tag, not with one of its fields.
  const sectionMessage = () => form.form.getState().validations.groupValidations.Bank?.message;

  form.expectSavable().answer('account', '1234').expectSavable(false);
  expect(sectionMessage()).toBe('Please select all values or none.');
  form.answer('branch', 'North').expectSavable();
  expect(sectionMessage()).toBeUndefined();
  // An empty text and null both count as not filled in, so the section is back to having no values
  // at all.
  form.answer('account', '').answer('branch', null).expectSavable();
});

test('one value is enough for a group, and the first shown member asks for it', () => {
  const member = { validators: ['any_one_required', 'any_one_required_tag'] };
  const form = scenario({
    kind: { transitions: [shows(['phone'], ['person'])] },
    phone: member,
    mail: member,
    post: member,
  });
  form.expectMessage('phone', 'This field is required').expectNoMessage('mail').expectSavable(false);
  form.answer('post', 'Main Street').expectNoMessage('phone').expectSavable();
  // A blank does not count as a value, so the group is unsatisfied again.
  form.answer('post', ' ').expectSavable(false);
  // Once "phone" is hidden, the next member in order takes over the message, and "post" stays
  // silent although it is just as empty.
  form.answer('kind', 'company').expectMessage('mail', 'This field is required').expectNoMessage('post');
});

// The limit of 0 is there to fail for the one-character value '7' throughout, which shows that the
// follow-up lifts a single check and leaves its neighbour in force.
test('a follow-up lifts the ban on the status "assigned", whatever its wording, and nothing else', () => {
  const validators = [{ assigned_not_allowed: ['7', 'Choose another status'] }, { max_length: 0 }];
  scenario({ prospect_status: { validators, value: '7' }, followup_action: {} })
    .expectMessage('prospect_status', 'Choose another status', 'Should not be more than 0 chars long')
    .answer('followup_action', 'call')
    .expectMessage('prospect_status', 'Should not be more than 0 chars long');
});

test('rules that name missing fields skip them and tell the developer', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const form = scenario({ kind: { transitions: [shows(['ghost', 'real'], ['x'])] }, real: hidden });
  // The missing target is reported when the form is compiled, before any field is answered.
  expect(warn).toHaveBeenCalledWith('ERROR: Unable to locate target:', 'ghost');
  form.answer('kind', 'x').expectShown('kind', 'real');
  form.answer('ghost', 'x').expectShown('kind', 'real');
  expect(warn).toHaveBeenCalledWith('Element Not found:', 'ghost');
});

test('only the fields that a change touches get a new record', () => {
  const form = scenario({
    name: {},
    kind: { transitions: [shows(['reason'], ['lost'])] },
    reason: hidden,
    remarks: { validators: [] },
  });
  const before = form.form.getState();
  form.answer('name', 'A');
  const after = form.form.getState();
  // Three records stand for four fields, because the hidden "reason" is left out: they are "name",
  // "kind" and "remarks". Views can skip whatever is still the same object, so identity is
  // compared here, not content.
  expect(after.formElements.map((element, place) => element === before.formElements[place])).toEqual([
    false,
    true,
    true,
  ]);
  expect(after.validations).toBe(before.validations);
  expect(form.form.getState()).toBe(after);

  form.answer('kind', 'lost');
  // "reason" now stands before "remarks" in the list, but a record holds the field's place in the
  // definition, not among the shown ones, so it need not be renewed.
  expect(form.shown('remarks')).toBe(before.formElements[2]);
});
