import type { CardCustomer } from '../app/context/events/pd_activities';
import { Formatter } from '../app/lib/formatter';
import { customers } from './customer_data';
import { daysFromNow } from './days';
import { masterLists } from './master_lists';
import { pick } from './pick';

/** What has to be done for a customer whose product is being delivered. */
interface Delivery extends CardCustomer {
  /** The id of the card that counts it. */
  purpose: string;
}

export const TRAINING = '4';

/** The cards, and how many deliveries each begins with. */
const CARDS = [
  { id: '1', summary: 'Installations', amount: 45 },
  { id: TRAINING, summary: 'Trainings to hold', amount: 14 },
  { id: '2', summary: 'Feedback calls', amount: 7 },
  { id: '3', summary: 'Returns to collect', amount: 0 },
];
const TOTAL = 'all';

const MESSAGES = ['Coupon valid for 12 more days', 'Two people to be trained', null, 'Printer arrives first'];

/** The first row of each card has hardly more than a name. */
function delivery(purpose: string, number: number): Delivery {
  const { outstanding, ...customer } = pick(customers, Number(purpose) * 31 + number);
  const { id: product, name } = pick(masterLists.product ?? [], number) ?? {};
  return {
    ...customer,
    id: `D-${Number(purpose) * 1000 + number}`,
    purpose,
    pcode: product,
    pskew: `${product}-${1 + (number % 3)}`,
    pversion: `7.${number % 4}`,
    description: `${name}, ${2 + (number % 5)} users`,
    message: pick(MESSAGES, number),
    expired: number % 8 === 3,
    ...(number > 0 && {
      installed_date: daysFromNow(-3 * number),
      outstanding_amt: outstanding ? Formatter.groupedRupees(outstanding) : '',
    }),
  };
}

const deliveries = CARDS.flatMap(({ id, amount }) =>
  Array.from({ length: amount }, (_, number) => delivery(id, number)),
);

export const deliveriesOf = (card: string | undefined): Delivery[] =>
  deliveries.filter(({ purpose }) => card === TOTAL || purpose === card);

/** What is done shows on no card any more. */
export function finish(id: string): void {
  const place = deliveries.findIndex((delivery) => delivery.id === id);
  if (place >= 0) deliveries.splice(place, 1);
}

export const summaryCards = () =>
  [...CARDS, { id: TOTAL, summary: 'Total' }].map(({ id, summary }) => ({
    id,
    text: String(deliveriesOf(id).length),
    summary,
  }));
