/*
 * Makes a dealer's installations out of the customers once, when the module loads, and computes
 * the dashboard's cards from them. Customers are split by vertical, and each row's dates, purpose
 * and licence type follow from its number within its trade. The dealers routes replace entries of
 * the exported array, which is why the cards are counted again on each call. Every card carries a
 * predicate that picks the rows behind it.
 */
import type { DateWindow } from '../app/context/events/arguments';
import type { DealerCard, DealerCustomer } from '../app/context/events/dealers';
import { type Customer, customers } from './customer_data';
import { daysFromNow, timeOn, writtenOut } from './days';
import { pick } from './pick';

/** A product that the dealer has installed at a shop. Some shops have two. */
export interface Installation extends DealerCustomer {
  readonly trade: 'retail' | 'food';
  readonly renewed_on: string;
}

const FOOD = '5';
const RETAIL_SHOPS = 45;
const FOOD_SHOPS = 25;

const PRODUCTS = [
  'Billing, 2 counters',
  'Billing and stock',
  'Stock by rack, 3 users',
  'Billing and payroll',
];
/** What is known of those who renew, and of the others. */
const WISHES = [
  'Asks for the price of three years and of one more counter, and wants to hear from you before the festival season begins',
  '',
];
const NEWS = ['Training of the new cashier is open', 'Paid in full', null];

/** Every third shop can get an ALR. */
const installation =
  (trade: Installation['trade']) =>
  ({ cust_id, cust_name, cust_location, customer_contacts }: Customer, number: number): Installation => {
    const renewed_on = daysFromNow(360 - number * 9);
    // Dates written as year, month, day sort as text just as they do in time. Row 40 is due today
    // (360 - 40 * 9 = 0) and not over yet; row 41 is.
    const isOver = renewed_on < daysFromNow(0);
    // Even and odd rows draw on different lists. Halving gives each kind the turns 0, 1, 2,
    // whereas the plain number would give renewals even turns alone.
    const turn = Math.floor(number / 2);
    // Row 4 of the shops becomes R-505: a renewal, installed 5 + 36 = 41 days ago, due in 324
    // days, and with licence type 2 because 4 % 3 is 1.
    return {
      id: `${trade === 'retail' ? 'R' : 'F'}-${501 + number}`,
      purpose: number % 2 ? 'dealer_followup' : 'dealer_renewal',
      cust_id,
      cust_name,
      cust_location,
      customer_contacts,
      trade,
      installed_date: timeOn(-5 - number * 9, '00:00'),
      renewed_on,
      description: pick(PRODUCTS, number),
      message:
        number % 2
          ? pick(NEWS, turn)
          : `Renewal ${isOver ? 'was' : 'is'} due on ${writtenOut(renewed_on)}. ${pick(WISHES, turn)}`,
      license_type: number % 3 === 1 ? '2' : '1',
    };
  };

const served = customers.filter(({ vertical }) => vertical === FOOD);
const shops = customers.filter(({ vertical }) => vertical !== FOOD);

/**
 * Numbers start from 0 again for food, so the letter in front is what keeps the ids unique.
 */
export const installations: Installation[] = [
  ...shops.slice(0, RETAIL_SHOPS).map(installation('retail')),
  ...Array.from({ length: FOOD_SHOPS }, (_, number) => pick(served, number)).map(installation('food')),
];

interface Card extends DealerCard {
  readonly holds: (installation: Installation) => boolean;
}

/**
 * Both ends count. Within each trade rows 0 to 9 fall inside, as row 9 was installed 86 days ago
 * and row 10 would be at 95.
 */
const QUARTER: DateWindow = { from_date: daysFromNow(-90), to_date: daysFromNow(0) };

const countOf = (holds: Card['holds'], days?: DateWindow): number =>
  installations.filter((each) => holds(each) && isWithin(days, each)).length;

/** The dealer's cards. What is done for a customer changes their figures. */
export function cards(): Card[] {
  const everybody = () => true;
  // There is no lower limit, so overdue renewals count too. The first row to qualify is 34, due in
  // 360 - 306 = 54 days, which the 25 food rows don't reach.
  const renewable = ({ purpose, renewed_on }: Installation) =>
    purpose === 'dealer_renewal' && renewed_on < daysFromNow(60);
  const allocatable = ({ license_type }: Installation) => license_type === '2';
  return [
    {
      id: 'all',
      card_type: 'overview',
      text: 'Your customers',
      summary: `${installations.length} installations`,
      description: 'Retail and F & B',
      clickable: true,
      holds: everybody,
    },
    {
      id: 'new',
      text: countOf(everybody, QUARTER),
      summary: 'New installations',
      description: 'In the last 90 days',
      clickable: '1',
      default_filter: QUARTER,
      holds: everybody,
    },
    {
      id: 'renewals',
      text: countOf(renewable),
      summary: 'Renewals due',
      description: 'Within 60 days',
      clickable: '1',
      holds: renewable,
    },
    {
      id: 'alr',
      text: countOf(allocatable),
      summary: 'ALR to allocate',
      description: 'Free of charge',
      clickable: '1',
      holds: allocatable,
    },
    {
      id: 'complaints',
      text: '0',
      summary: 'Open complaints',
      description: 'All of them are solved',
      clickable: '1',
      holds: () => false,
    },
    {
      id: 'commission',
      text: '₹48,250',
      summary: 'Commission',
      description: 'To be paid on the 5th',
      clickable: false,
      holds: () => false,
    },
  ];
}

/** Days that weren't chosen, or were taken back, hold nothing back. */
export function isWithin({ from_date, to_date }: DateWindow = {}, { installed_date }: Installation): boolean {
  // The time is cut off so that an installation on the last day still counts: with " 00:00:00"
  // behind it, the text would sort after to_date.
  const day = installed_date?.slice(0, 10) ?? '';
  return (!from_date || from_date <= day) && (!to_date || day <= to_date);
}
