import { type Context, Hono } from 'hono';
import { named, shown } from './action_form_parts';
import { daysFromNow, timeAgo, timeText, writtenOut } from './days';
import { people } from './people';
import { signedIn } from './session';

const MATERIALS = named({
  brochures: 'Product brochures',
  dongles: 'Licence dongles',
  banners: 'Roll-up banners',
  cards: 'Visiting cards',
  diaries: 'Desk diaries',
  pads: 'Order pads',
});

interface Line {
  material_name: string;
  quantity: string;
  expected_date: string;
}

interface Request {
  id: string;
  by: string;
  /** "1" waits, "2" is on its way, "3" has arrived. */
  status: string | null;
  requested_date: string;
  logistics: Line[] | null;
  sent_details: Record<string, string> | null;
  ack_details: Record<string, string> | null;
}

const line = (place: number, date: string): Line => ({
  material_name: MATERIALS[place % MATERIALS.length]?.name ?? '',
  quantity: String(5 + (place % 4) * 10),
  expected_date: writtenOut(date),
});

/** Of the first requests, each has another status. The fifth has lost its materials. */
const STATUSES = ['1', '2', '3', null, '2', '1', '3', '3'];

const requestsOf = (by: string, person: number): Request[] =>
  Array.from({ length: 23 }, (_, place) => {
    const status = STATUSES[place % STATUSES.length] ?? null;
    const day = (after: number) => daysFromNow(after - 3 * place);
    return {
      id: String(8000 + person * 100 + place),
      by,
      status,
      requested_date: timeAgo(3 * place, '10:15'),
      logistics:
        place === 4
          ? null
          : Array.from({ length: 1 + (place % 4) }, (_, more) => line(place + person + more, day(10))),
      sent_details:
        status === '2' || status === '3'
          ? {
              sent_date: writtenOut(day(2)),
              courier_name: 'Konkan Couriers',
              pod_no: `KC${40_210 + place}`,
              expected_delivery: writtenOut(day(6)),
            }
          : null,
      ack_details:
        status === '3'
          ? { received_date: writtenOut(day(5)), comments: 'Complete, one box was wet outside' }
          : null,
    };
  });

const book = people.flatMap(({ user }, place) => requestsOf(user, place));

/** The material that employees ask for. */
export const logistics = new Hono();

logistics.get('/vantro/get_logistics_list.php', (c) => {
  const { offset, page_size } = c.req.query();
  const { user } = signedIn(c);
  const own = book.filter(({ by }) => by === user).map(({ by: _, ...request }) => request);
  const start = Number(offset);
  return c.json({ total_count: own.length, logistic_list: own.slice(start, start + Number(page_size)) });
});

logistics.get('/vantro/logistics_meta_form.php', (c) =>
  c.json(c.req.query('purpose') === 'acknowledge' ? arrivalForm() : requestForm()),
);

const requestForm = () => ({
  definitions: shown([
    { id: 'deliver_to', type: 'local', label: 'Deliver to', lookup: 'offices', tag: 'Delivery' },
    { id: 'logistics', type: 'logistics', label: 'Materials', tag: 'Materials' },
  ]),
  local: {
    offices: named({ home: 'My home', madurai: 'Madurai office', hubballi: 'Hubballi office' }),
    materials: MATERIALS,
  },
  editable: true,
});

const arrivalForm = () => ({
  definitions: shown([
    { id: 'received_date', type: 'date', label: 'Received on', max_date: daysFromNow(0) },
    { id: 'comments', type: 'text_block', label: 'Comments', validators: ['none'] },
  ]),
  local: {},
  editable: true,
});

logistics.post('/vantro/logistics_submit.php', async (c) => {
  const answers = await c.req.json();
  return answers.purpose === 'acknowledge' ? acknowledge(c, answers) : add(c, answers.logistics);
});

function acknowledge(c: Context, { id, received_date, comments }: Record<string, string>) {
  const { user } = signedIn(c);
  const request = book.find((each) => each.id === id && each.by === user);
  if (!request) return c.json({ message: 'There is no such request' }, 404);
  request.status = '3';
  request.ack_details = {
    received_date: received_date ? writtenOut(received_date) : '',
    comments: comments ?? '',
  };
  return c.json({ message: 'Thank you, the arrival is noted' });
}

function add(c: Context, lines: { material_id: string; quantity: string; expected_date: string }[]) {
  book.unshift({
    id: String(9900 + book.length),
    by: signedIn(c).user,
    status: '1',
    requested_date: timeText(Date.now()),
    logistics: lines.map(({ material_id, quantity, expected_date }) => ({
      material_name: MATERIALS.find(({ id }) => id === material_id)?.name ?? '',
      quantity,
      expected_date: writtenOut(expected_date),
    })),
    sent_details: null,
    ack_details: null,
  });
  return c.json({ message: 'Your request is with the stores' });
}
