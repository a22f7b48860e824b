import dayjs from 'dayjs';
import { type Context, Hono } from 'hono';
import { type Booking, bookingsOf, type Member, newBooking, PROOFS, passengerDetails } from './booking_data';
import { requestForm, stepForm } from './booking_forms';
import { timeText } from './days';
import { pageAt } from './pages';
import { people } from './people';
import { signedIn } from './session';

/** Journeys and rooms that employees ask for. */
export const bookings = new Hono();

const books = new Map<string, Booking[]>();

function bookOf(c: Context): Booking[] {
  const person = signedIn(c);
  const book = books.get(person.id) ?? bookingsOf(person);
  books.set(person.id, book);
  return book;
}

const CARDS: Record<Booking['status'], string> = {
  waiting: 'Waiting for the travel desk',
  booked: 'Booked',
  over: 'Travelled',
  cancelled: 'Cancelled',
};

const GONE = { message: 'There is no such request any more' };

bookings.get('/vantro/bookings.php', (c) => {
  const { purpose = '', request_id, emp_id, offset, page_size } = c.req.query();
  const book = bookOf(c);
  if (purpose === 'cards') {
    const items = Object.entries(CARDS).map(([id, summary]) => ({
      id,
      text: String(book.filter(({ status }) => status === id).length),
      summary,
    }));
    const { name, ...person } = signedIn(c);
    return c.json({ items, self_details: { name, ...passengerDetails({ name, ...person }), type: 'self' } });
  }
  if (purpose === 'detail') {
    const booking = findIn(book, request_id);
    return booking ? c.json(detailOf(booking)) : c.json(GONE, 404);
  }
  if (purpose === 'auto_fetch') {
    const person = people.find(({ id }) => id === emp_id);
    return c.json(person ? passengerDetails(person) : {});
  }
  const found = book.filter(({ status }) => status === purpose);
  const start = Number(offset);
  const page = found.slice(start, start + Number(page_size));
  return c.json({ total_count: found.length, booking_list: page.map(listed) });
});

const findIn = (book: Booking[], id: string | undefined) =>
  book.flatMap((booking) => [booking, booking.wayBack]).find((booking) => booking?.id === id);

/** What the app shows as it comes is meant for its readers. */
const readable = (day: string): string => dayjs(day).format('DD/MM/YY');

const stayOf = ({ checkIn, nights }: Booking) =>
  checkIn ? `From ${readable(checkIn)}, ${nights} nights` : '';

const listed = (booking: Booking): object => ({
  id: booking.id,
  type: booking.type,
  place: booking.place,
  mode_of_travel: booking.modes ?? [],
  journey_date: booking.journeyDate ?? null,
  checkin_out: stayOf(booking),
  members: String(booking.members.length),
  requested_by: booking.by,
  requested_datetime: booking.requested,
  return_request: booking.wayBack ? listed(booking.wayBack) : [],
});

const detailOf = (booking: Booking) => ({
  id: booking.id,
  preview: [
    { label: 'Place', value: booking.place },
    { label: 'Mode of travel', value: booking.modes?.join(', ') },
    { label: 'Journey date', value: booking.journeyDate && readable(booking.journeyDate) },
    { label: 'Stay', value: stayOf(booking) },
    { label: 'Purpose', value: booking.purpose },
    { label: 'Approval letter', value: pageAt('letters/approval.pdf'), type: 'link' },
  ].filter(({ value }) => value),
  audit: booking.audit,
  members: booking.members,
  next_possible_actions: booking.steps,
});

bookings.get('/vantro/get_cust_name.php', async (c, next) => {
  const { purpose, search_string = '' } = c.req.query();
  if (purpose !== 'employee_partner') return next();
  const found = people.filter(({ name }) => name.toLowerCase().includes(search_string.toLowerCase()));
  return c.json(found.map(({ id, name }) => ({ value: id, label: name })));
});

bookings.get('/vantro/booking_dsl.php', (c) => {
  const { id, purpose = '' } = c.req.query();
  if (purpose === 'request_dsl') return c.json(requestForm);
  const booking = findIn(bookOf(c), id);
  return booking?.steps.includes(purpose) ? c.json(stepForm(purpose, booking)) : c.json(GONE, 404);
});

bookings.post('/vantro/booking_dsl_submit.php', async (c) => {
  const isFileStep = !c.req.header('content-type')?.startsWith('application/json');
  if (isFileStep) return c.json({ message: `${(await c.req.parseBody()).message}, with the file` });

  const { purpose, id, ...values } = await c.req.json();
  const book = bookOf(c);
  if (purpose === 'request_dsl') {
    book.unshift(requested(c, values));
    return c.json({ message: 'Your request is with the travel desk' });
  }
  const booking = findIn(book, id);
  if (!booking?.steps.includes(purpose)) return c.json(GONE, 404);
  return c.json({ message: take(purpose, booking, values, signedIn(c).name) });
});

interface Answers {
  booking_type: string;
  purpose_of_visit: string;
  place_from: string;
  place_to: string;
  mode_of_travel: string[];
  journey_date: string;
  hotel_city: string;
  checkin: string;
  nights: string;
  passengers: Passenger[];
  guests: Passenger[];
}

type Passenger = Omit<Member, 'name'> & { name: string | { label: string } };

function requested(c: Context, values: Answers): Booking {
  const isTravel = values.booking_type === '1';
  const persons = isTravel ? values.passengers : values.guests;
  return newBooking(String(800 + bookOf(c).length), signedIn(c), {
    type: isTravel ? 'ticket_booking' : 'room_booking',
    purpose: values.purpose_of_visit,
    members: persons.map(({ name, gender, age, proof_type, proof_id }) => ({
      name: typeof name === 'string' ? name : name.label,
      gender: gender === '1' ? 'M' : 'F',
      age,
      proof_type: PROOFS[proof_type as keyof typeof PROOFS],
      proof_id,
    })),
    ...(isTravel
      ? {
          place: `${values.place_from} to ${values.place_to}`,
          modes: values.mode_of_travel,
          journeyDate: values.journey_date,
        }
      : { place: values.hotel_city, checkIn: values.checkin, nights: values.nights }),
  });
}

const DONE: Record<string, string> = {
  cancel: 'Cancelled',
  request_to_cancel: 'Cancellation requested',
  reschedule: 'Rescheduled',
  booked: 'Booked',
  expense_update: 'Expense noted',
};

/** Takes a step on a request, and gives what the user is told. */
function take(step: string, booking: Booking, values: Record<string, string>, by: string): string {
  const title = DONE[step] ?? step;
  const description = values.remarks || (values.amount && `Rs. ${values.amount}`) || '';
  booking.audit.unshift({ datetime: timeText(Date.now()), title, by, description, status: '' });
  if (step === 'cancel') Object.assign(booking, { status: 'cancelled', steps: [] });
  if (step === 'booked') booking.status = 'booked';
  if (step === 'reschedule') {
    Object.assign(
      booking,
      booking.type === 'room_booking' ? { checkIn: values.new_date } : { journeyDate: values.new_date },
    );
  }
  return `${title}: ${booking.place}`;
}
