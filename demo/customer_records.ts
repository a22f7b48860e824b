/*
 * Keeps an editable record of each customer and takes corrections over into it. A record is made
 * when it is first asked for and then held in a Map keyed by the Customer object itself, so the
 * same object has to be passed each time. A correction changes the persons first, then address,
 * products and website, and last rebuilds from them what lists read off the customer. Contact ids
 * come from one shared counter and tie submitted persons to the stored ones.
 */
import type { Contact, Customer } from './customer_data';
import { masterLists } from './master_lists';

interface PersonContact {
  id: string;
  contact_type: string;
  value: string;
  contact_group_id: string[];
}

interface Person {
  contact_name: string | null;
  designation_id: string | null;
  contacts: PersonContact[];
}

type Address = Record<
  'pincode' | 'street' | 'location' | 'door_no' | 'block_name' | 'city' | 'state' | 'country',
  string | null
>;

/** What is known of a customer beside what lists show. */
interface CustomerRecord {
  persons: Person[];
  address: Address;
  products: string[];
  website: string;
}

/**
 * takeOver tests for 'new' and 'delete'. An 'edit' and a null are treated alike: the submitted
 * values replace the stored ones.
 */
interface Marked {
  action: 'new' | 'edit' | 'delete' | null;
}

interface PersonCorrection extends Omit<Person, 'contacts'>, Marked {
  contacts: (PersonContact & Marked)[];
}

/** A correction, as the edit form submits it. */
export interface Correction {
  cust_name: string;
  vertical: string;
  website: string | null;
  interested_products: string | null;
  customer_contacts: PersonCorrection[];
  customer_address: Address;
}

const MOBILE = '1';
const LANDLINE = '2';
const MAIL = '4';

const records = new Map<Customer, CustomerRecord>();
let contactsMade = 0;

/**
 * Later calls return the same mutable object, so contact ids stay stable between showing the form
 * and submitting it.
 */
export function recordOf(customer: Customer): CustomerRecord {
  const known = records.get(customer);
  if (known) return known;
  const { cust_location, pincode, state_name: state, country } = customer;
  // "Baner, Pune" gives location "Baner" and city "Pune". Without a comma the city is null.
  const [location = null, city = null] = cust_location?.split(', ') ?? [];
  const address = { pincode, location, city, state, country, street: null, door_no: null, block_name: null };
  const record = { persons: personsOf(customer), address, products: ['1', '3'], website: '' };
  records.set(customer, record);
  return record;
}

/** Of some customers a name is known, but not how to reach it. */
function personsOf({ cust_id, customer_contacts }: Customer): Person[] {
  const persons = customer_contacts.map(({ contact_name, contact_group, value, type }) => ({
    contact_name,
    designation_id: masterLists.designation?.find(({ name }) => name === contact_group)?.id ?? null,
    contacts: [contactOf(value, type)],
  }));
  const unreachable = { contact_name: 'Mahadev Joshi', designation_id: '6', contacts: [] };
  return cust_id.endsWith('9') ? [...persons, unreachable] : persons;
}

/**
 * The order of the tests matters: a contact with both 'email' and 'sms' is filed as mail, and one
 * with neither as a landline.
 */
function contactOf(value: string, ways: string[]): PersonContact {
  const id = String(++contactsMade);
  if (ways.includes('email')) return { id, contact_type: MAIL, value, contact_group_id: [] };
  return ways.includes('sms')
    ? { id, contact_type: MOBILE, value, contact_group_id: ['1'] }
    : { id, contact_type: LANDLINE, value, contact_group_id: [] };
}

/** Takes a correction over into the record, and into what lists and details show. */
export function correct(customer: Customer, correction: Correction): void {
  const { cust_name, vertical, website, interested_products, customer_contacts, customer_address } =
    correction;
  const record = recordOf(customer);
  // This has to come before customer_contacts is rebuilt from the persons below.
  for (const person of customer_contacts) takeOver(record.persons, person);
  const products = interested_products?.split(',') ?? [];
  Object.assign(record, { address: customer_address, products, website: website ?? '' });

  const { location, city, pincode, state, country } = customer_address;
  // A missing part leaves no stray comma, and with both missing the location is null.
  const cust_location = [location, city].filter(Boolean).join(', ') || null;
  Object.assign(customer, { cust_name, vertical, cust_location, pincode, state_name: state, country });
  // Refills the same array instead of assigning a new one, because the dealer's installations hold
  // a reference to it.
  customer.customer_contacts.splice(0, Infinity, ...record.persons.flatMap(shownContacts));
}

/** Persons have no id, so one is known by the contacts, or by having none. */
function takeOver(persons: Person[], { action, contacts, ...person }: PersonCorrection) {
  // Collected before deleted contacts are dropped, so a person who loses all contacts is still
  // found by their ids.
  const ids = contacts.map(({ id }) => id);
  // A new person gets the index past the end, so the splice below appends. Otherwise one shared
  // contact id is enough for a match.
  const place =
    action === 'new'
      ? persons.length
      : persons.findIndex(({ contacts: known }) =>
          known.length > 0 ? known.some(({ id }) => ids.includes(id)) : !ids.some(Boolean),
        );
  // Contacts without an id are new and get the next one. The action is stripped so that it isn't
  // stored.
  const left = contacts
    .filter(({ action }) => action !== 'delete')
    .map(({ action, id, ...contact }) => ({ ...contact, id: id ?? String(++contactsMade) }));
  // Replacing at the same index keeps the order of persons. For a deletion nothing is put back.
  persons.splice(place, 1, ...(action === 'delete' ? [] : [{ ...person, contacts: left }]));
}

export const nameIn = (list: string, id: string | null | undefined): string =>
  masterLists[list]?.find((entry) => entry.id === id)?.name ?? '';

/**
 * One row for each contact, so a person without contacts stays in the record but yields no row
 * here.
 */
const shownContacts = ({ contact_name, designation_id, contacts }: Person): Contact[] =>
  contacts.map(({ contact_type, value, contact_group_id: [group] }) => ({
    label: nameIn('contact_group', group) || nameIn('contact_type', contact_type),
    contact_name: contact_name ?? '',
    contact_group: nameIn('designation', designation_id),
    value,
    type: waysToReach(contact_type),
  }));

function waysToReach(contactType: string): string[] {
  if (contactType === MOBILE) return ['telno', 'sms'];
  if (contactType === MAIL) return ['email'];
  return ['2', '3', '5'].includes(contactType) ? ['telno'] : [];
}
