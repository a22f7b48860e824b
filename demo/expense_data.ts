import { people } from './people';
import { pick } from './pick';

/** What an employee has spent for the company. */
export interface Claim {
  id: string;
  /** By the employee's id. */
  by: string;
  type: string;
  /** As "2025-03-05T09:00". */
  from: string;
  to: string;
  location: string;
  kinds: string[];
  amount: number;
  approved: number;
  remarks: string;
  isEditable: boolean;
}

/** A claim that a manager has to decide on. */
export interface WaitingClaim {
  claim: Claim;
  status: 'pending' | 'hold';
  /** For how much the accounts have got bills. */
  billed: number;
}

export const TYPES = ['outstation', 'exstation', 'local', 'byod'];

export const KINDS: Record<string, string> = {
  bike: 'Bike',
  auto: 'Auto',
  train: 'Train',
  bus: 'Bus',
  share_taxi: 'Shared taxi',
  own_car: 'Own car',
  air: 'Flight',
  lodging: 'Lodging',
  own_arrangement: 'Own arrangement',
  data_card: 'Data card',
  byod: 'Own device',
  food: 'Food',
};

const PLACES: Record<string, string[]> = {
  outstation: ['Madurai and Theni', 'Hubballi', 'Product training, Bengaluru head office', 'Salem'],
  exstation: ['Pollachi', 'Mettupalayam', 'Udumalaipettai'],
  local: ['Town Hall, Coimbatore', 'Gandhipuram', 'R S Puram', 'Peelamedu'],
  byod: ['Coimbatore branch'],
};

/** What the journeys of a month are like, and what each costs at least. */
const JOURNEYS = ['outstation', 'exstation', 'local', 'local', 'local'];
const COSTS: Record<string, number> = { outstation: 380, exstation: 140, local: 60, byod: 450 };
/** The place among the claims of a month of the one for the own device. */
const OWN_DEVICE = 3;

/** What each kind of journey is claimed for. */
const CLAIMED: Record<string, string[][]> = {
  outstation: [
    ['train', 'lodging'],
    ['bus', 'food'],
    ['air', 'own_arrangement'],
  ],
  exstation: [['own_car'], ['bus', 'food'], ['share_taxi']],
  local: [['bike'], ['auto'], ['bus']],
  byod: [['byod', 'data_card']],
};

/** The month that lies so many months back, as "2025-03". */
export function monthBefore(months: number): string {
  const today = new Date();
  return new Date(Date.UTC(today.getFullYear(), today.getMonth() - months, 1)).toISOString().slice(0, 7);
}

/** How many claims everybody has made in this month and in those before. */
const CLAIMS_IN_MONTHS = [65, 12, 34];

function claimsIn(month: string, count: number, by: string): Claim[] {
  const today = new Date().getDate();
  const isOpen = month === monthBefore(0);
  const latest = isOpen ? today : 28;
  return Array.from({ length: count }, (_, number) => {
    const type = number === OWN_DEVICE ? 'byod' : pick(JOURNEYS, number);
    // Some have no bill yet.
    const amount = number % 16 === 9 ? 0 : (COSTS[type] ?? 0) + ((number * 37) % 90);
    const first = latest - Math.floor((number * (latest - 1)) / count);
    const last = type === 'outstation' ? Math.min(first + 2, latest) : first;
    const day = (date: number) => `${month}-${String(date).padStart(2, '0')}`;
    return {
      id: `${by}${month.replace('-', '')}${number}`,
      by,
      type,
      from: type === 'byod' ? `${day(1)}T00:00` : `${day(first)}T08:30`,
      to: type === 'byod' ? `${day(latest)}T23:59` : `${day(last)}T19:00`,
      location: pick(PLACES[type] ?? [], Math.floor(number / JOURNEYS.length)),
      kinds: pick(CLAIMED[type] ?? [], number),
      amount,
      approved: isOpen ? 0 : amount,
      remarks: number % 3 === 0 ? 'Bills handed in at the branch' : '',
      isEditable: isOpen && number % 5 !== 3,
    };
  });
}

export const claims: Claim[] = people
  .filter(({ account }) => account === 'employee' || account === 'manager')
  .flatMap(({ id }) => CLAIMS_IN_MONTHS.flatMap((count, back) => claimsIn(monthBefore(back), count, id)));

const sumOf = (found: readonly Claim[]): number => found.reduce((sum, { amount }) => sum + amount, 0);

/** What somebody has claimed in a month, as "2025-03". */
export const claimedIn = (month: string, employee: string): number =>
  sumOf(claims.filter(({ by, from }) => by === employee && from.startsWith(month)));

/** What waits for the manager: the latest claim of each employee for one thing or another. */
export const waitingClaims: WaitingClaim[] = people
  .filter(({ account }) => account === 'employee')
  .flatMap(({ id }, number) => {
    const claim = claims.find(({ by, type }) => by === id && type === pick(TYPES, number));
    if (!claim) return [];
    const billed = number % 4 === 2 ? 0 : claim.amount - number * 5;
    return { claim, status: number % 3 === 1 ? 'hold' : 'pending', billed };
  });

/** What waits, as the list answers with it. Its employee may have changed it since. */
export const waitingRow = ({ claim, status, billed }: WaitingClaim) => ({
  id: claim.id,
  status,
  expense_type: claim.type,
  emp_name: people.find(({ id }) => id === claim.by)?.name,
  location: claim.location,
  emp_exp: claim.amount,
  accounts_exp: billed,
});
