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

/** The last one stands for a slab that is still being planned. */
export const SLABS = [
  slab(0, 'Bronze', '₹ 10,000 - 24,999', '10%', '₹ 1,000+'),
  slab(1, 'Silver', '₹ 25,000 - 49,999', '15%', '₹ 3,750+'),
  slab(2, 'Gold', '₹ 50,000 - 99,999', '20%', '₹ 10,000+'),
  slab(3, 'Platinum', '₹ 1,00,000 and more', '25%', '₹ 25,000+'),
  slab(4, 'Diamond', '₹ 2,50,000 and more', '30%', '₹ 75,000+'),
];

function slab(place: number, label: string, slab_range: string, incentive_perc: string, amt_range: string) {
  return { id: `slab_${place}`, label, slab_range, incentive_perc, amt_range };
}

/** What an employee's months are like, by the slab that they reach. */
const MONTHS = [
  { name: 'No slab yet', percent: 0, sales: 9_300, greeting: 'A good week is all it takes.' },
  { name: 'Bronze slab', percent: 10, sales: 28_400, greeting: 'Silver is near.' },
  { name: 'Silver slab', percent: 15, sales: 42_300, greeting: 'Well done! Gold is ₹ 16,740 away.' },
  { name: 'Gold slab', percent: 20, sales: 76_800.5, greeting: 'What a month!' },
];

const LOWEST_BUCKET = 10_000;

/** Four months in a row reach four different slabs; December reaches Silver. */
export function employeeMonth(month: number, heading: string) {
  const reached = (month + 2) % MONTHS.length;
  const { name, percent, sales, greeting } = MONTHS[reached] ?? {
    name: '',
    percent: 0,
    sales: 0,
    greeting: '',
  };
  const earnings = [
    item('cloud_packs', 'Cloud packs', 4_750, ''),
    item('new_sales', 'New sales', sales),
    item('training', 'Training', 0),
    item('renewals', 'Renewals', 18_450),
    item('referral_commission', 'Referral commission', 6_200, 'referral_commission'),
    item('annual_service', 'Annual service', 12_600),
  ];
  const deductions = [
    item('cancelled_orders', 'Cancelled orders', 3_200),
    item('salary', 'Salary', 38_000, ''),
    item('expenses', 'Travel expenses', 9_840, 'expenses'),
  ];
  const bucket = amountIn(earnings) - amountIn(deductions);
  return {
    slab: String(reached),
    slab_name: name,
    slab_dtl: [LOWEST_BUCKET, Math.max(0, LOWEST_BUCKET - bucket)],
    perc: `${percent}%`,
    incentive: inPaise((bucket * percent) / 100),
    bucket,
    month: heading,
    greeting_text: greeting,
    earnings,
    deductions,
  };
}

/** Two have the same name, one has brought nothing, and one has cost more than was earned. */
const TEAM: [name: string, earned: number | null, deducted: number, salary: number, expenses: number][] = [
  ['Anjali Nair', 376_500, 15_000, 68_000, 8_900],
  ['Sunita Yadav', 54_000, 6_000, 41_000, 3_150],
  ['Harpreet Gill', 490_000, 18_000, 69_500, 7_860],
  ['Imran Qureshi', 305_000, 8_000, 55_000, 5_610],
  ['Tenzin Wangmo', null, 0, 38_000, 1_200],
  ['Basavaraj Hegde', 251_450, 6_500, 70_000, 6_540],
  ['Meenakshi Sundaram', 204_000, 6_000, 52_000, 6_235],
  ['Rohan Deshpande', 149_000, 8_000, 66_000, 8_210],
  ['Lalita Oraon', 109_000, 5_000, 42_500, 4_770],
  ['Debjani Sen', 79_000, 7_000, 58_000, 7_450],
  ['Sunita Yadav', 31_500, 2_500, 39_000, 2_800],
  ['Joseph Lobo', 12_000, 26_400, 36_000, 9_900],
];

const members = TEAM.map(([emp_name, earned, deducted, salary, expenses], place) => {
  const revenue = earned === null ? 0 : earned - deducted;
  const ratio = Math.max(0, revenue) / (salary + expenses);
  return {
    emp_id: String(401 + place),
    emp_name,
    ...(earned !== null && { revenue }),
    salary,
    expenses,
    sales_ratio: ratio.toFixed(1),
    slab: String(Math.min(3, Math.floor(ratio / 1.5))),
    earnings: earned === null ? [] : [item('new_sales', 'New sales', earned)],
    deductions: deducted ? [item('cancelled_orders', 'Cancelled orders', deducted)] : [],
  };
});

export function teamMonth(heading: string) {
  const revenue = members.reduce((sum, member) => sum + (member.revenue ?? 0), 0);
  const investment = members.reduce((sum, { salary, expenses }) => sum + salary + expenses, 0);
  const bucket = revenue - investment;
  return {
    slab: '1',
    slab_name: 'Bronze slab',
    perc: '2%',
    incentive: inPaise(bucket * 0.02),
    bucket,
    cost_ratio: Number((revenue / investment).toFixed(2)),
    month: heading,
    greeting_text: 'A ratio of 3 brings your team to Silver.',
    employees: members,
  };
}

const SHOPS = [
  'Kaveri Traders',
  'Annapurna Stores',
  'Malhotra Textiles',
  'Lakshmi Medicals',
  'Verma Hardware',
];
const TOWNS = ['Mysuru', '', 'Nashik', 'Madurai', 'Indore'];

/** Every third order is reckoned by the hour, the others by their amount. */
export const ORDERS = Array.from({ length: 45 }, (_, place) => {
  const value = 9_000 + 450 * place;
  const tax = place % 2 ? 0 : inPaise(value * 0.18);
  const left = value - tax;
  const isByHour = place % 3 === 0;
  const eligible = isByHour ? inPaise(left * 0.1) : left;
  return {
    id: 7001 + place,
    cust_id: `L-${1200 + place}`,
    cust_name: SHOPS[place % SHOPS.length] ?? '',
    location: TOWNS[place % TOWNS.length],
    order_no: `SO-${88_000 + place}`,
    metric_perc: '10%',
    order_value: value,
    collected: value,
    receipt_id: place % 4 ? `R-${5100 + place}` : '',
    tax_value: tax,
    alr_value: 0,
    amt_after_deduction: left,
    eligible_for_earning: eligible,
    total_delivery_hours: isByHour ? 10 : 0,
    per_hour_cost: isByHour ? inPaise(eligible / 10) : 0,
    no_of_hours: isByHour ? 4 : 0,
    earnings: inPaise(isByHour ? (eligible / 10) * 4 : eligible * 0.1),
  };
});
