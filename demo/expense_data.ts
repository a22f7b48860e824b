import { people } from './people';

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
  remarks: string;
  isEditable: boolean;
}

/** A claim that a manager has to decide on. */
export interface WaitingClaim {
  id: string;
  status: string;
  expense_type: string;
  emp_name: string;
  location: string;
  emp_exp: number;
  accounts_exp: number;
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

const pick = <T>(list: readonly T[], number: number): T => list[number % list.length] as T;

/** The month that lies so many months back, as "2025-03". */
export function monthBefore(months: number): string {
  const today = new Date();
  return new Date(Date.UTC(today.getFullYear(), today.getMonth() - months, 1)).toISOString().slice(0, 7);
}

/** How many claims everybody has made in this month and in those before. */
const CLAIMS_IN_MONTHS = [65, 12, 34];

function claimsIn(month: string, count: number, by: string): Claim[] {
  const today = new Date().getDate();
  const latest = month === monthBefore(0) ? today : 28;
  return Array.from({ length: count }, (_, number) => {
    const type = pick(TYPES, number);
    const first = latest - Math.floor((number * (latest - 1)) / count);
    const last = type === 'outstation' ? Math.min(first + 2, latest) : first;
    const day = (date: number) => `${month}-${String(date).padStart(2, '0')}`;
    const kinds = Object.keys(KINDS);
    return {
      id: `${by}${month.replace('-', '')}${number}`,
      by,
      type,
      from: type === 'byod' ? `${day(1)}T00:00` : `${day(first)}T08:30`,
      to: type === 'byod' ? `${day(latest)}T23:59` : `${day(last)}T19:00`,
      location: pick(PLACES[type] ?? [], Math.floor(number / 4)),
      kinds: type === 'byod' ? ['byod', 'data_card'] : [pick(kinds, number), pick(kinds, number * 5 + 7)],
      // Some have no bill yet.
      amount: number % 16 === 9 ? 0 : 180 + ((number * 7919) % 6000),
      remarks: number % 3 === 0 ? 'Bills handed in at the branch' : '',
      isEditable: number % 5 !== 3,
    };
  });
}

export const claims: Claim[] = people
  .filter(({ account }) => account === 'employee' || account === 'manager')
  .flatMap(({ id }) => CLAIMS_IN_MONTHS.flatMap((count, back) => claimsIn(monthBefore(back), count, id)));

/** What waits for the manager. */
export const waitingClaims: WaitingClaim[] = people
  .filter(({ account }) => account === 'employee')
  .map(({ name }, number) => {
    const expense_type = pick(TYPES, number);
    return {
      id: String(800 + number),
      status: number % 3 === 1 ? 'hold' : 'pending',
      expense_type,
      emp_name: name,
      location: pick(PLACES[expense_type] ?? [], number),
      emp_exp: 1240 + number * 615,
      accounts_exp: number % 4 === 2 ? 0 : 1240 + number * 480,
    };
  });
