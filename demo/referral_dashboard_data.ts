import { formattedDate } from '../app/lib/dates';
import type { ReferredCustomer } from '../app/referral_dashboard/models/referred_customer';
import { type Customer, customers } from './customer_data';
import { daysFromNow } from './days';
import { masterLists } from './master_lists';
import type { Person } from './people';
import { pick } from './pick';

/** What becomes of a lead, in the order in which a partner's leads are counted. */
const STAGES = [
  { id: 'discussion', name: 'In discussion' },
  { id: 'demo', name: 'Demo given' },
  { id: 'converted', name: 'Converted' },
  { id: 'hold', name: 'On hold' },
  { id: 'dropped', name: 'Dropped' },
] as const;

export interface Partner {
  id: string;
  name: string;
  active: boolean;
}

/** A customer whom a partner has referred. */
export interface Lead extends ReferredCustomer {
  partner: string;
  stage: string;
  date_on: string;
  /** What the partner earns by it, in rupees. */
  earned: number;
}

/** The partners with the number of their leads at each stage. */
const LEADS: Record<string, readonly number[]> = {
  'Sahyadri Infotech': [45, 9, 23, 0, 3],
  'konkan systems': [6, 2, 4, 0, 1],
  'Meera Accounting': [10, 5, 9, 1, 0],
  'Patel Tax Consultants': [7, 3, 12, 0, 4],
  'Bharti Book-keeping': [8, 0, 9, 2, 2],
  'Thangam Computers': [14, 9, 6, 0, 3],
  'Ganga Office Systems': [12, 8, 19, 2, 1],
  'Jhelum Traders Association': [3, 0, 1, 0, 0],
  'Vaigai Stationers': [0, 0, 0, 0, 0],
  'Noor Tax Point': [5, 4, 2, 1, 1],
  'Palash Printers': [2, 1, 0, 0, 6],
  'Revathi and Daughters': [4, 2, 3, 3, 0],
};
const OWN_LEADS = [5, 0, 3, 0, 2];
const INACTIVE = 'Patel Tax Consultants';

/** Those whom a manager looks after. */
export const partners: Partner[] = Object.keys(LEADS).map((name, place) => ({
  id: String(301 + place),
  name,
  active: name !== INACTIVE,
}));

const rupees = (amount: number) => `Rs. ${amount.toLocaleString('en-IN', { minimumFractionDigits: 2 })}`;

function lead(
  partner: string,
  stage: (typeof STAGES)[number],
  customer: Customer,
  number: number,
  age: number,
): Lead {
  const { cust_id, cust_name, cust_location, customer_contacts } = customer;
  const earned = stage.id === 'converted' ? 450 + (number % 4) * 150 : 0;
  return {
    partner,
    stage: stage.id,
    earned,
    cust_id,
    cust_name,
    cust_location,
    customer_contacts,
    date_on: daysFromNow(-age),
    vertical: masterLists.vertical?.find(({ id }) => id === customer.vertical)?.name,
    lead_status: stage.name,
    product: pick(
      ['Billing, 2 counters', 'Billing and stock by rack, with returns filed every month'],
      number,
    ),
    commission: earned ? rupees(earned) : '',
    tds: earned ? rupees(earned / 20) : '',
  };
}

/** A partner's latest lead is as many days old as the partner's place. */
const leadsOf = (partner: string, place: number, counts: readonly number[]): Lead[] =>
  STAGES.flatMap((stage, row) =>
    Array.from({ length: counts[row] ?? 0 }, (_, number) =>
      lead(partner, stage, pick(customers, place * 11 + row * 50 + number), number, place + number * 3),
    ),
  );

const leads: Lead[] = [
  ...partners.flatMap(({ id, name }, place) => leadsOf(id, place, LEADS[name] ?? [])),
  ...leadsOf('L-0023', 0, OWN_LEADS),
];

/** Counts a shop among those that the partner has brought, with the products that it may buy. */
export function refer({ leadCode }: Person, customer: Customer, product: string): void {
  leads.push({ ...lead(leadCode, STAGES[0], customer, 0, 0), product });
}

/** A partner's own record. Whoever has just registered has no leads yet. */
export const ownRecord = ({ leadCode, name }: Person): Partner => ({ id: leadCode, name, active: true });

/** The leads of a month, or all while none is chosen. */
export const leadsIn = ({ month, year }: { month?: string; year?: string }): Lead[] =>
  month && year
    ? leads.filter(({ date_on }) => date_on.startsWith(`${year}-${month.padStart(2, '0')}`))
    : leads;

/** The partner by whose leads employees earn as well. */
const RECRUITED = '301';

export const earnsForEmployees = ({ partner, earned }: Lead): boolean => partner === RECRUITED && earned > 0;

/** What an employee earns by a partner in a month, as "2025-03". */
export function earnedThroughPartner(period: string): number {
  const [year, month] = period.split('-');
  return leadsIn({ month, year })
    .filter(earnsForEmployees)
    .reduce((sum, { earned }) => sum + earned, 0);
}

/** Counts come as texts, as from a server that takes them straight out of its tables. */
export function summaryOf(partner: Partner, found: readonly Lead[]) {
  const own = found.filter((each) => each.partner === partner.id);
  const [latest] = own
    .map(({ date_on }) => date_on)
    .sort()
    .reverse();
  return {
    ...partner,
    lead_age: latest ? `on ${formattedDate(latest)}` : 'n.a',
    commission: {
      label: 'Commission earned',
      value: rupees(own.reduce((sum, { earned }) => sum + earned, 0)),
    },
    data: STAGES.map(({ id, name }) => ({
      id,
      label: name,
      value: String(own.filter(({ stage }) => stage === id).length),
    })),
  };
}
