import { customers } from './customer_data';
import { claimedIn } from './expense_data';
import { BROUGHT_NOTHING, COST_MORE, NAMESAKES, type Person, people } from './people';
import { earnedThroughPartner } from './referral_dashboard_data';

/** What adds to an incentive, or takes from it, and where a tap on it leads. */
interface Item {
  id: string;
  label: string;
  amount: number;
  clickable: boolean;
  navigate_to: string;
}

const item = (id: string, label: string, amount: number, navigate_to = 'orders'): Item => ({
  id,
  label,
  amount,
  clickable: navigate_to !== '',
  navigate_to,
});

const amountIn = (items: readonly Item[]): number => items.reduce((sum, { amount }) => sum + amount, 0);

const inPaise = (amount: number): number => Number(amount.toFixed(2));

interface Slab {
  label: string;
  /** What has to be reached, as a figure and as its page shows it. */
  from: number;
  range: string;
  percent: number;
  amount: string;
}

const slab = (from: number, label: string, percent: number, range: string, amount: string): Slab => ({
  from,
  label,
  percent,
  range,
  amount,
});

/** By what an employee's month brings in. The last one is still being planned. */
const SLABS: readonly Slab[] = [
  slab(0, 'No slab yet', 0, '₹ 0 - 9,999', '₹ 0'),
  slab(10_000, 'Bronze slab', 10, '₹ 10,000 - 24,999', '₹ 1,000+'),
  slab(25_000, 'Silver slab', 15, '₹ 25,000 - 49,999', '₹ 3,750+'),
  slab(50_000, 'Gold slab', 20, '₹ 50,000 and more', '₹ 10,000+'),
  slab(100_000, 'Platinum slab', 25, '₹ 1,00,000 and more', '₹ 25,000+'),
];
/** By how many times a team brings in what it costs. */
const TEAM_SLABS: readonly Slab[] = [
  slab(0, 'No slab yet', 0, 'Ratio below 2', '₹ 0'),
  slab(2, 'Bronze slab', 2, 'Ratio from 2', 'by bucket'),
  slab(3, 'Silver slab', 3, 'Ratio from 3', 'by bucket'),
  slab(4, 'Gold slab', 4, 'Ratio from 4', 'by bucket'),
];

const HIGHEST = 3;
function reachedIn(slabs: readonly Slab[], figure: number): number {
  const reached = slabs.findLastIndex(({ from }) => from <= Math.max(0, figure));
  return Math.min(HIGHEST, reached);
}

export const slabInfoFor = ({ account }: Person) =>
  (account === 'manager' ? TEAM_SLABS : SLABS).map(({ label, range, percent, amount }, place) => ({
    id: `slab_${place}`,
    label,
    slab_range: range,
    incentive_perc: `${percent}%`,
    amt_range: amount,
  }));

/** What new sales bring in, month by month. Four months in a row reach four different slabs. */
const NEW_SALES = [9_300, 28_400, 42_300, 76_800.5];
/** Of months whose claims and leads are no longer there. */
const USUAL_EXPENSES = 9_840;
const USUAL_COMMISSION = 6_200;

/** A month of an employee, as "2025-03". */
export function employeeMonth(month: string, heading: string, { id }: Pick<Person, 'id'>) {
  const sales = NEW_SALES[(Number(month.slice(5)) + 2) % NEW_SALES.length] ?? 0;
  const earnings = [
    item('cloud_packs', 'Cloud packs', 4_750, ''),
    item('new_sales', 'New sales', sales),
    item('training', 'Training', 0),
    item('renewals', 'Renewals', 18_450),
    item(
      'referral_commission',
      'Referral commission',
      earnedThroughPartner(month) || USUAL_COMMISSION,
      'referral_commission',
    ),
    item('annual_service', 'Annual service', 12_600),
  ];
  const deductions = [
    item('cancelled_orders', 'Cancelled orders', 3_200),
    item('salary', 'Salary', 38_000, ''),
    item('expenses', 'Travel expenses', claimedIn(month, id) || USUAL_EXPENSES, 'expenses'),
  ];
  const bucket = amountIn(earnings) - amountIn(deductions);
  const reached = reachedIn(SLABS, bucket);
  const [, lowest] = SLABS;
  const next = reached < HIGHEST ? SLABS[reached + 1] : undefined;
  const { label = '', percent = 0 } = SLABS[reached] ?? {};
  return {
    slab: String(reached),
    slab_name: label,
    slab_dtl: [lowest?.from, Math.max(0, (lowest?.from ?? 0) - bucket)],
    perc: `${percent}%`,
    incentive: inPaise((bucket * percent) / 100),
    bucket,
    month: heading,
    greeting_text: next && `${next.label} is ₹ ${(next.from - bucket).toLocaleString('en-IN')} away.`,
    earnings,
    deductions,
  };
}

const TEAM: [name: string, earned: number | null, deducted: number, salary: number, expenses: number][] = [
  ['Anjali Nair', 376_500, 15_000, 68_000, 8_900],
  [NAMESAKES, 54_000, 6_000, 41_000, 3_150],
  ['Harpreet Gill', 490_000, 18_000, 69_500, 7_860],
  ['Farhan Qureshi', 305_000, 8_000, 55_000, 5_610],
  [BROUGHT_NOTHING, null, 0, 38_000, 1_200],
  ['Vikram Chauhan', 251_450, 6_500, 70_000, 6_540],
  ['Sneha Iyer', 204_000, 6_000, 52_000, 6_235],
  ['Rohit Kulkarni', 149_000, 8_000, 66_000, 8_210],
  ['Nisha Agarwal', 109_000, 5_000, 42_500, 4_770],
  [NAMESAKES, 31_500, 2_500, 39_000, 2_800],
  [COST_MORE, 12_000, 26_400, 36_000, 9_900],
];

/** What Kavya sees of her own month, as her manager sees it. */
function rowOfKavya(month: string): (typeof TEAM)[number] {
  const kavya = people.find(({ user }) => user === 'kavya');
  const { earnings, deductions } = employeeMonth(month, '', { id: kavya?.id ?? '' });
  const [cancelled, salary, expenses] = deductions.map(({ amount }) => amount);
  return [kavya?.name ?? '', amountIn(earnings), cancelled ?? 0, salary ?? 0, expenses ?? 0];
}

function memberOf([emp_name, earned, deducted, salary, expenses]: (typeof TEAM)[number], place: number) {
  const revenue = earned === null ? 0 : earned - deducted;
  const ratio = Math.max(0, revenue) / (salary + expenses);
  return {
    emp_id: String(401 + place),
    emp_name,
    ...(earned !== null && { revenue }),
    salary,
    expenses,
    sales_ratio: ratio.toFixed(1),
    slab: String(reachedIn(TEAM_SLABS, ratio)),
    earnings: earned === null ? [] : [item('new_sales', 'Sales', earned)],
    deductions: deducted ? [item('cancelled_orders', 'Cancelled orders', deducted)] : [],
  };
}

export function teamMonth(month: string, heading: string) {
  const members = [...TEAM, rowOfKavya(month)].map(memberOf);
  const revenue = members.reduce((sum, member) => sum + (member.revenue ?? 0), 0);
  const investment = members.reduce((sum, { salary, expenses }) => sum + salary + expenses, 0);
  const bucket = revenue - investment;
  const ratio = revenue / investment;
  const reached = reachedIn(TEAM_SLABS, ratio);
  const { label = '', percent = 0 } = TEAM_SLABS[reached] ?? {};
  const next = TEAM_SLABS[reached + 1];
  return {
    slab: String(reached),
    slab_name: label,
    perc: `${percent}%`,
    incentive: inPaise((bucket * percent) / 100),
    bucket,
    cost_ratio: Number(ratio.toFixed(2)),
    month: heading,
    greeting_text: next && `A ratio of ${next.from} brings your team to the ${next.label}.`,
    employees: members,
  };
}

const ORDERS = 45;
/** What the orders bring in, as parts of their average. */
const PARTS = [0.7, 0.85, 1, 1.15, 1.3];

/**
 * The orders behind an amount of a month, to which they add up. Every third is reckoned by the hour, the others by
 * what is left of their value.
 */
export function ordersBehind(amount: number) {
  const earned = PARTS.map((part) => Math.floor((amount / ORDERS) * part));
  const rest = amount - (amountOf(earned) * ORDERS) / PARTS.length;
  return customers.slice(0, amount > 0 ? ORDERS : 0).map((customer, place) => {
    const { cust_id, cust_name, cust_location: location } = customer;
    const earnings = inPaise((earned[place % PARTS.length] ?? 0) + (place === ORDERS - 1 ? rest : 0));
    const isByHour = place % 3 === 0;
    const eligible = inPaise(isByHour ? earnings * 2.5 : earnings * 10);
    const left = isByHour ? eligible * 10 : eligible;
    const tax = place % 2 ? 0 : inPaise(left * 0.18);
    return {
      id: 7001 + place,
      cust_id,
      cust_name,
      location,
      order_no: `SO-${88_000 + place}`,
      metric_perc: '10%',
      order_value: inPaise(left + tax),
      collected: inPaise(left + tax),
      receipt_id: place % 4 ? `R-${5100 + place}` : '',
      tax_value: tax,
      alr_value: 0,
      amt_after_deduction: inPaise(left),
      eligible_for_earning: eligible,
      total_delivery_hours: isByHour ? 10 : 0,
      per_hour_cost: isByHour ? inPaise(eligible / 10) : 0,
      no_of_hours: isByHour ? 4 : 0,
      earnings,
    };
  });
}

const amountOf = (list: readonly number[]): number => list.reduce((sum, each) => sum + each, 0);
