import { daysFromNow, timeOn, timeText } from './days';
import { pageAt } from './pages';
import { type Person, people } from './people';

export interface Member {
  name: string;
  gender: string;
  age: string;
  proof_type: string;
  proof_id: string;
}

/** What the user asks for, in the words of the form. */
interface Wishes {
  place: string;
  /** Of a journey. */
  modes?: string[];
  journeyDate?: string;
  /** Of a stay. */
  checkIn?: string;
  nights?: string;
  purpose?: string;
}

export interface Booking extends Wishes {
  id: string;
  type: 'ticket_booking' | 'room_booking' | null;
  status: 'waiting' | 'booked' | 'over' | 'cancelled';
  by: string;
  requested: string;
  members: Member[];
  audit: Record<string, unknown>[];
  steps: string[];
  wayBack?: Booking;
}

export const PROOFS = { '1': 'PAN card', '2': 'Driving licence', '3': 'Passport', '4': 'Voter ID' };

const WOMEN = ['anita', 'harpreet', 'kavya', 'nisha', 'sneha', 'shirin'];
const isWoman = ({ user }: Person) => WOMEN.includes(user);

/** What the office knows of somebody, as the form takes it. Of Farhan it knows no document. */
export const passengerDetails = (person: Person) => ({
  age: String(24 + Number(person.id)),
  gender: isWoman(person) ? '2' : '1',
  mobile_no: person.mobile,
  proofs:
    person.user === 'farhan'
      ? []
      : [
          { id: '2', value: `KL07 2015 00${person.id.padStart(5, '0')}` },
          { id: '1', value: `BKXPN${person.id.padStart(4, '0')}F` },
        ],
});

function memberOf(person: Person): Member {
  const { age, proofs } = passengerDetails(person);
  return {
    name: person.name,
    gender: isWoman(person) ? 'F' : 'M',
    age,
    proof_type: proofs.length > 0 ? PROOFS['2'] : PROOFS['4'],
    proof_id: proofs[0]?.value ?? 'JHK 2284410',
  };
}

const STEPS = {
  waiting: ['cancel', 'reschedule'],
  booked: ['request_to_cancel', 'reschedule', 'expense_update'],
  over: ['expense_update'],
  cancelled: [],
} satisfies Record<Booking['status'], string[]>;

/** A request as it stands when its user has just sent it. */
export const newBooking = (id: string, person: Person, rest: Partial<Booking>): Booking => ({
  id,
  type: 'ticket_booking',
  status: 'waiting',
  by: person.name,
  requested: timeText(Date.now()),
  members: [memberOf(person)],
  steps: STEPS[rest.status ?? 'waiting'],
  audit: [
    {
      datetime: rest.requested ?? timeText(Date.now()),
      title: 'Requested',
      by: person.name,
      description: rest.purpose ?? '',
    },
  ],
  place: '',
  ...rest,
});

const CITIES = ['Coimbatore', 'Madurai', 'Hubballi', 'Kochi', 'Mysuru', 'Pune', 'Nashik'];
const cityAt = (place: number) => CITIES[place % CITIES.length] ?? '';

const tickets = (name: string) => pageAt(`tickets/${name}`);

/** The requests of one employee: a few that are still to come, and 41 that are over. */
export function bookingsOf(person: Person): Booking[] {
  const colleague = people.find(({ id }) => id !== person.id) ?? person;
  const train: Booking = {
    ...newBooking('601', person, {
      place: 'Coimbatore to Bengaluru',
      modes: ['Train', 'Bus'],
      journeyDate: daysFromNow(6),
      status: 'booked',
      requested: timeOn(-3, '11:14'),
      purpose: 'Product training at the head office',
    }),
    members: [person, colleague].map(memberOf),
    steps: ['cancel', 'reschedule', 'request_to_cancel', 'booked', 'expense_update'],
  };
  train.audit.unshift(
    {
      datetime: timeOn(-1, '15:26'),
      title: 'Ticket booked',
      ticket: [tickets('CBE-SBC-12677.pdf'), tickets('rules-for-luggage.pdf')],
      by: 'Travel desk',
      description: 'Seats 41 &amp; 42 in C2, chair car',
      status: 'Booked',
    },
    {
      datetime: timeOn(-2, '18:02'),
      title: 'Approved',
      by: 'Anita Deshmukh',
      description: 'Take the morning train',
      status: 'Approved',
    },
  );
  const there = newBooking('611', person, {
    place: 'Coimbatore to Chennai',
    modes: ['Train'],
    journeyDate: daysFromNow(12),
    requested: timeOn(-1, '09:40'),
  });
  there.wayBack = newBooking('612', person, {
    place: 'Chennai to Coimbatore',
    modes: ['Bus'],
    journeyDate: daysFromNow(14),
    requested: timeOn(-1, '09:40'),
  });
  const room = newBooking('613', person, {
    type: 'room_booking',
    place: 'Hotel Marina Bay, Chennai',
    checkIn: daysFromNow(12),
    nights: '2',
    requested: timeOn(-1, '09:52'),
  });
  const old = newBooking('614', person, {
    type: null,
    place: 'Trade fair in Hubballi',
    requested: timeOn(-2, '16:30'),
  });
  const over = Array.from({ length: 41 }, (_, place) => {
    const day = -10 - 6 * place;
    const stay = place % 3 === 2;
    return newBooking(String(700 + place), person, {
      status: 'over',
      requested: timeOn(day - 5, '12:05'),
      ...(stay
        ? {
            type: 'room_booking',
            place: `Guest house, ${cityAt(place)}`,
            checkIn: daysFromNow(day),
            nights: '2',
          }
        : {
            place: `${cityAt(place)} to ${cityAt(place + 3)}`,
            modes: ['Train'],
            journeyDate: daysFromNow(day),
          }),
    });
  });
  return [there, room, old, train, ...over];
}
