/*
 * Checks which pincodes the two address models refuse, and how the country and the settings in
 * local storage change that. The models are used directly, without a form or an editor.
 */
import { afterEach, expect, test } from 'vitest';
import { Address } from './customer_address';
import { AddressSelect } from './lead_address';

const REQUIRED = 'This field is required';
const INVALID = 'Pincode is Invalid';
const SHORT = 'Should be of min 6 chars long';

// The lead's model reads its settings from storage, so what one test sets would otherwise change
// the next.
afterEach(() => localStorage.clear());

// An empty pincode is only reported as required. A leading zero makes it invalid whatever its
// length, so "06250" breaks two rules. Seven digits pass, as there is a least length but no
// greatest.
test.each([
  [null, [REQUIRED]],
  ['62500', [SHORT]],
  ['06250', [INVALID, SHORT]],
  ['062500', [INVALID]],
  ['6250011', []],
])("a customer's pincode %s is told: %j, but only in India", (pincode, messages) => {
  const address = new Address();
  address.autoSave('pincode', pincode);
  const missing = messages.length > 0 ? ['pincode'] : undefined;
  expect(address.getState()).toMatchObject({ pincode: { messages }, missing });
  address.autoSave('country', 'Kenya');
  expect(address.getState()).toMatchObject({ pincode: { messages: [] }, missing: undefined });
  // Only the rules were lifted for Kenya; the pincode itself was kept, so its messages return.
  address.autoSave('country', 'India');
  expect(address.getState().pincode.messages).toEqual(messages);
});

test('a lead needs a pincode where the server says so', () => {
  expect(new AddressSelect().getState().missing).toBeUndefined();
  localStorage.setItem('pincode_mandatory', 'true');
  // A new model is needed because the setting is read when the rules are set up.
  const address = new AddressSelect();
  expect(address.getState().pin_code.messages).toEqual([REQUIRED]);
  address.autoSave('pin_code', '0625');
  expect(address.getState().pin_code.messages).toEqual([INVALID, SHORT]);
  address.autoSave('country', 'Kenya');
  // This user isn't asked for the country, so "Kenya" is neither stored nor lifts the rule.
  expect(address.getState().missing).toEqual(['pin_code']);
  expect(address.getData()).toEqual({ pin_code: '0625', addr_street: null, location_name: null });
});

test('a partner abroad names the country, which decides about the pincode', () => {
  localStorage.setItem('logged_in_user', 'intl_partner');
  const address = new AddressSelect();
  expect(address.getState()).toMatchObject({ country: { messages: [REQUIRED] }, missing: ['country'] });
  address.autoSave('pin_code', 'NBO 7');
  for (const [country, missing] of [
    ['Kenya', undefined],
    ['India', ['pin_code']],
    ['Nepal', undefined],
  ]) {
    // "NBO 7" is neither a whole number nor six characters long, so it is missing in India only.
    address.autoSave('country', country);
    expect(address.getState().missing).toEqual(missing);
  }
  const restored = new AddressSelect();
  restored.putDraft(address.getDraft());
  expect(restored.getData()).toEqual({
    country: 'Nepal',
    pin_code: 'NBO 7',
    addr_street: null,
    location_name: null,
  });
});
