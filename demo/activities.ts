import dayjs from 'dayjs';
import { type Customer, customers } from './customer_data';
import { daysFromNow } from './days';
import { pick } from './pick';

/** Something done about a customer, or booked for a day to come. */
export interface Activity {
  id: string;
  cust_id: string;
  type: 'appointment' | 'followup';
  name: string;
  /** As "2025-03-05". */
  date: string;
  time: string;
  remarks: string;
  by: string;
  isBooked: boolean;
}

const NAMES = ['Visit', 'Phone Call', 'Demo', 'Payment Collection', 'Training', 'Quotation Follow-up'];
const COLLEAGUES = ['Kavya Nair', 'Rohit Kulkarni', 'Sneha Iyer', 'Manoj Pillai'];
const REMARKS = [
  'Showed billing with barcode on both counters',
  'Owner was out, spoke to the accountant',
  'Asked for the price of two more counters',
  'Took the cheque for the last invoice',
  'Went through returns &amp; credit notes once more',
];

/** Up to eleven activities of a customer, the latest first. Every fourth customer has two booked. */
function activitiesOf({ cust_id, last_activity }: Customer, place: number): Activity[] {
  const booked = place % 4 === 0 ? 2 : 0;
  const dateOf = (number: number) =>
    number < booked
      ? daysFromNow((booked - number) * 6 - 3)
      : dayjs(last_activity)
          .subtract((number - booked) * 6, 'days')
          .format('YYYY-MM-DD');
  return Array.from({ length: booked + (place % 10) }, (_, number) => ({
    id: String(70_000 + place * 20 + number),
    cust_id,
    type: number % 3 === 1 ? 'followup' : 'appointment',
    name: pick(NAMES, place + number),
    date: dateOf(number),
    time: `${10 + (number % 7)}:30`,
    remarks: pick(REMARKS, place + number),
    by: pick(COLLEAGUES, place + number),
    isBooked: number < booked,
  }));
}

/** Everybody's activities. What users submit is put in front. */
export const activities: Activity[] = customers.flatMap(activitiesOf);
