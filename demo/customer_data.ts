/*
 * Builds the customer book that the other modules search and change in memory. Each of the 140
 * customers comes from its number alone, from 0 to 139: remainders of that number choose the name,
 * town, contacts, statuses and debts, so they are the same at every start, while the last activity
 * counts back from today. Special values are then laid over customers 3 and 10. Lookups hand out
 * the records themselves, so a change made to one shows wherever it is read next.
 */
import { daysFromNow } from './days';
import { masterLists } from './master_lists';
import { pick } from './pick';

/** One way to reach somebody at a customer. */
export interface Contact {
  label: string;
  /**
   * Can be empty, as it is for a landline.
   */
  contact_name: string;
  contact_group: string;
  value: string;
  /**
   * The ways this value can be used: one phone number can serve for both calls and text messages.
   */
  type: string[];
}

/** A customer as lists show it, with what searches and filters look at. Choices hold ids of the master lists. */
export interface Customer {
  cust_id: string;
  cust_name: string;
  cust_location: string | null;
  state_name: string | null;
  country: string;
  pincode: string | null;
  location: { lat: number; lng: number } | null;
  /**
   * Replaced by the remarks of the latest action that had any.
   */
  description: string | null;
  more_info: string | null;
  customer_contacts: Contact[];
  /**
   * An id of lead_status_list. The text beside it is a stored copy of that entry's name, so
   * whoever changes one must change both.
   */
  lead_status: string;
  lead_status_text: string | null;
  /** "0" means none. */
  prospect_status: string;
  prospect_status_text: string | null;
  /** From 1, happy, to 5; 0 is unknown. */
  cust_emotion: number;
  hot_prospect: boolean;
  elapsed: boolean;
  is_not_actionable: boolean;
  customer_lifecycle: string;
  vertical: string;
  usage: string;
  product: string;
  product_edition: string;
  asa_status: string;
  reference: boolean;
  /**
   * Written year, month, day with leading zeros, so that comparing two as text compares their
   * dates.
   */
  since: string;
  last_activity: string;
  /** What is left to pay of the latest invoice. */
  outstanding: number;
  /** Days since that invoice. */
  invoice_age: number;
}

/**
 * The pincode holds just the first three digits; each customer adds three more.
 */
const TOWNS = [
  { town: 'Chennai', state: 'Tamil Nadu', pincode: 600, lat: 13.04, lng: 80.23 },
  { town: 'Coimbatore', state: 'Tamil Nadu', pincode: 641, lat: 11.01, lng: 76.96 },
  { town: 'Madurai', state: 'Tamil Nadu', pincode: 625, lat: 9.92, lng: 78.12 },
  { town: 'Mysuru', state: 'Karnataka', pincode: 570, lat: 12.3, lng: 76.64 },
  { town: 'Hubballi', state: 'Karnataka', pincode: 580, lat: 15.36, lng: 75.12 },
  { town: 'Nashik', state: 'Maharashtra', pincode: 422, lat: 20.0, lng: 73.78 },
  { town: 'Nagpur', state: 'Maharashtra', pincode: 440, lat: 21.14, lng: 79.08 },
  { town: 'Thrissur', state: 'Kerala', pincode: 680, lat: 10.52, lng: 76.21 },
  { town: 'Ludhiana', state: 'Punjab', pincode: 141, lat: 30.9, lng: 75.85 },
];

const AREAS = [
  'Old Mill Road',
  'Lotus Tank',
  'Clock Bazaar',
  'Canal Side',
  'Neem Tree Corner',
  'East Ring Road',
];

/** What a shop sells, and the vertical that makes it. */
const TRADES = [
  { trade: 'Silks', vertical: '3' },
  { trade: 'Medicals', vertical: '1' },
  { trade: 'Provision Stores', vertical: '2' },
  { trade: 'Auto Spares', vertical: '7' },
  { trade: 'Electricals', vertical: '6' },
  { trade: 'Sweets', vertical: '5' },
  { trade: 'Footwear', vertical: '4' },
  { trade: 'Pharma Distributors', vertical: '7' },
  { trade: 'Agro Mart', vertical: '2' },
  { trade: 'Mobiles', vertical: '6' },
  { trade: 'Tiffin Room', vertical: '5' },
  { trade: 'Textiles', vertical: '3' },
  { trade: 'Opticals', vertical: '1' },
  { trade: 'Home Needs', vertical: '6' },
];

const FAMILIES = [
  'Malarvizhi',
  'Kadamba',
  'Hirakani',
  'Jhelum',
  'Bhairavi',
  'Chellam',
  'Gulmohar',
  'Damodar',
  'Palash',
  'Neelambari',
  'Tungabhadra',
  'Sahyadri',
  'Parijat',
  'Amaltas',
  'Vaigai',
  'Konkan',
  'Mandovi',
];

const PEOPLE = [
  'Basavaraj Patil',
  'Sunita Kulkarni',
  'Farida Shaikh',
  'Nikhil Deshmukh',
  'Revathi Subbiah',
  'Gurmeet Sandhu',
  'Thomas Kurian',
  'Meenakshi Raman',
  'Irfan Mulla',
  'Lakshmi Hegde',
  'Prakash Wagh',
];

const REMARKS = [
  'Owner wants to see stock by rack before deciding',
  'Billing on two counters, asked about a third',
  'Expiry reports were slow last month, check first',
  'Cheque ready, collect after 4 pm',
  'Seasonal, quiet until May',
  'Compare yearly and three-year plans',
  'Three branches, needs one stock list',
  'Asked for a price list at the trade fair',
  'New accountant, training on returns still open',
];

/**
 * Also the border between the starting customers and those entered later. New ones must go at the
 * end of the array and none may be removed, or isNewLead answers wrongly.
 */
const SIZE = 140;
/** Every third customer owes something. */
const DEBTORS = 45;

/**
 * Gives an empty id and name if the list is missing or has no entries, so callers needn't check.
 */
const choice = (list: string, number: number) => {
  const { id, name } = pick(masterLists[list] ?? [], number) ?? { id: '', name: '' };
  return { id, name };
};

/**
 * Days stop at 28, so each date exists in every month. Year 2022 and number 30 give 2022-07-03: 30
 * % 12 is 6, plus 1, and 30 % 28 is 2, plus 1.
 */
const date = (year: number, number: number) =>
  `${year}-${String((number % 12) + 1).padStart(2, '0')}-${String((number % 28) + 1).padStart(2, '0')}`;

/** Every fifth shop is a "Kaveri" one, so that searching for it fills more than one page. */
function shop(number: number) {
  const turn = Math.floor(number / 5);
  // Numbers 0 to 65 hold the first 14 of these shops, one for each trade. From 70 on the family is
  // "Sri Kaveri", which keeps the second round of trades from repeating the names of the first.
  if (number % 5 === 0) {
    return { family: turn < TRADES.length ? 'Kaveri' : 'Sri Kaveri', ...pick(TRADES, turn) };
  }
  // Counts the other shops without gaps by taking off the Kaveri ones up to here. Number 4 gives 3
  // and number 6 gives 4, as 5 is a Kaveri shop.
  const other = number - turn - 1;
  return { family: pick(FAMILIES, other), ...pick(TRADES, other) };
}

function contactsOf(number: number, family: string): Contact[] {
  const owner = pick(PEOPLE, number);
  const accountant = pick(PEOPLE, number + 4);
  // The last six digits of the product keep all numbers equally long: customer 10 gives 1,022,050,
  // of which 022050 stays. The line digit tells the mobile and the landline of one customer apart.
  const phone = (line: number) => `555${line}${String(20_441 * (number + 40)).slice(-6)}`;
  // Takes out one space, which is enough for "Sri Kaveri". The customer's number keeps addresses
  // of the same family apart.
  const mail = `accounts@${family.toLowerCase().replace(' ', '')}${number}.example`;
  const contacts = [
    {
      label: 'Primary',
      contact_name: owner,
      contact_group: 'Owner',
      value: phone(1),
      type: ['telno', 'sms'],
    },
    { label: 'E-mail', contact_name: accountant, contact_group: 'Accountant', value: mail, type: ['email'] },
    { label: 'Landline', contact_name: '', contact_group: 'Cashier', value: phone(2), type: ['telno'] },
  ];
  // Customers have one to three contacts in turn: number 0 only the owner, number 1 also the
  // e-mail, number 2 the landline too.
  return contacts.slice(0, 1 + (number % 3));
}

/**
 * The remainders use different divisors, so that traits fall together in many combinations. Number
 * 30 owes 18,290 + 30 * 115 = 21,740 on an invoice 2 + 130 % 88 = 44 days old, and was last active
 * 150 % 90 = 60 days ago. Debts stop below number 135, which makes 45 debtors.
 */
function customer(number: number): Customer {
  const { family, trade, vertical } = shop(number);
  const place = pick(TOWNS, number);
  const status = choice('lead_status_list', number);
  // Numbers 5, 11, 17 and so on don't use this choice: they get "0" and no text, which means no
  // prospect status.
  const prospect = choice('lead_prospect_status', number);
  // Every eighth customer has no location. The others are moved by up to 0.05 degrees of latitude
  // and 0.03 of longitude, so shops of one town don't all lie on the same spot.
  return {
    cust_id: `C-${204_400 + number}`,
    cust_name: `${family} ${trade}`,
    cust_location: `${pick(AREAS, number)}, ${place.town}`,
    state_name: place.state,
    country: 'India',
    pincode: `${place.pincode}${String(1 + (number % 40)).padStart(3, '0')}`,
    location:
      number % 8 === 7
        ? null
        : { lat: place.lat + ((number % 11) - 5) / 100, lng: place.lng + ((number % 7) - 3) / 100 },
    description: pick(REMARKS, number),
    more_info: number % 4 === 0 ? 'Closed on Tuesdays. Ask for the owner at the side entrance.' : '',
    customer_contacts: contactsOf(number, family),
    lead_status: status.id,
    lead_status_text: status.name,
    prospect_status: number % 6 === 5 ? '0' : prospect.id,
    prospect_status_text: number % 6 === 5 ? null : prospect.name,
    cust_emotion: pick([1, 2, 0, 1, 3, 2, 1, 4, 1, 5], number),
    hot_prospect: number % 9 === 2,
    elapsed: number % 7 === 3,
    is_not_actionable: number % 45 === 20,
    customer_lifecycle: choice('customer_lifecycle', number).id,
    vertical,
    usage: choice('usage', number).id,
    product: choice('product', number).id,
    product_edition: choice('product_edition', number).id,
    asa_status: choice('asa_status', number).id,
    reference: number % 10 === 4,
    since: date(2014 + (number % 11), number),
    last_activity: daysFromNow(-((number * 5) % 90)),
    outstanding: number % 3 === 0 && number < DEBTORS * 3 ? 18_290 + number * 115 : 0,
    invoice_age: 2 + ((Math.floor(number / 3) * 13) % 88),
  };
}

/** What lists have to cope with: a record that holds hardly anything, and a name that fits on no line. */
const awkward: Record<number, Partial<Customer>> = {
  3: {
    cust_location: null,
    state_name: null,
    pincode: null,
    location: null,
    description: null,
    more_info: null,
    customer_contacts: [],
    lead_status_text: null,
    prospect_status: '0',
    prospect_status_text: null,
    cust_emotion: 0,
  },
  10: {
    cust_name:
      'Kaveri Wholesale Provisions, Dry Fruits, Spices and Household Articles Trading Company Private Limited',
  },
};

/** The customer book. Every server starts with the same one; what users change is kept in it. */
export const customers: Customer[] = Array.from({ length: SIZE }, (_, number) => ({
  ...customer(number),
  ...awkward[number],
}));

/** Whoever was entered since the server started: no more is known than what was put in. */
export const isNewLead = (customer: Customer): boolean => customers.indexOf(customer) >= SIZE;

/**
 * Gives the record in the book, not a copy, or undefined for an unknown or missing id.
 */
export const findCustomer = (id: string | undefined): Customer | undefined =>
  customers.find((customer) => customer.cust_id === id);
