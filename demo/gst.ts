import { Hono } from 'hono';
import { pageAt } from './pages';
import { ONE_TIME_PASSWORD } from './people';
import { signedIn } from './session';

const cards = [
  { id: '1', label: 'Update GSTIN', card_type: 'info', url: '' },
  { id: '2', label: 'GST rates for retail', card_type: 'info', url: '/vantro/gst_articles.php?about=rates' },
  { id: '3', label: 'E-way bill rules', card_type: 'info', url: '/vantro/gst_articles.php?about=eway' },
  { id: '4', label: 'Return dates', card_type: 'image', url: '/demo/gst/return-dates.svg' },
  { id: '5', label: 'Check a GSTIN on the web', card_type: 'app_browser', url: pageAt('gst/search') },
  { id: '6', label: 'Registration by video, soon', card_type: 'video', url: '' },
];

const articles: Record<string, object[]> = {
  rates: [
    {
      id: '1',
      title: 'Packed food and grains',
      description: '5%',
      highlight: true,
      link: pageAt('gst/food'),
    },
    { id: '2', title: 'Readymade garments up to Rs 1,000', description: '5%', highlight: true, link: '' },
    {
      id: '3',
      title: 'What changes for billing',
      description:
        'Items keep their rate of the day of the invoice. Credit notes carry the rate of the invoice that they correct.',
      highlight: false,
      link: pageAt('gst/credit-notes'),
    },
  ],
  eway: [
    {
      id: '1',
      title: 'When is a bill needed?',
      description: 'For goods worth more than Rs 50,000 that leave the shop on a vehicle.',
      highlight: false,
    },
  ],
};

const RETURN_DATES = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 360 640" font-family="sans-serif">
  <rect width="360" height="640" fill="#fff"/>
  <text x="24" y="56" font-size="26" font-weight="700">Return dates</text>
  ${['Sales: the 11th', 'Summary and payment: the 20th', 'Composition: the 18th', 'Year: 31 December']
    .map(
      (text, row) => `<rect x="24" y="${90 + row * 130}" width="312" height="110" rx="12" fill="#d3e5fb"/>
  <text x="44" y="${152 + row * 130}" font-size="19" fill="#0d3f80">${text}</text>`,
    )
    .join('\n')}
</svg>`;

interface Outlet {
  cust_id: string;
  gstin_no: string | null;
  business_name: string | null;
  is_gstin?: boolean;
  cust_contact: { contact: string; name: string }[];
  message?: string;
}

const outlet = (cust_id: string, business_name: string | null, ...people: string[]): Outlet => ({
  cust_id,
  gstin_no: null,
  business_name,
  cust_contact: people.map((name, place) => ({ name, contact: `55541${cust_id.slice(-4)}${place}` })),
});

/** The outlets that each user may update: a manager has several, everybody else one. */
const outletsOf: Record<string, Outlet[]> = {
  anita: [
    {
      ...outlet('C-204411', 'Malarvizhi Silks', 'Malarvizhi Sundaram'),
      gstin_no: '33AAKCT4417Q1ZX',
      is_gstin: true,
    },
    outlet('C-204412', 'Malarvizhi Silks, Clock Bazaar', 'Revathi Subbiah', 'Thomas Kurian'),
    {
      ...outlet('C-204413', null),
      message: 'Nobody at this outlet has a mobile number yet. Please add one under Edit.',
    },
  ],
  kavya: [outlet('C-204421', null, 'Basavaraj Patil', 'Sunita Kulkarni')],
};
const otherOutlet = outlet('C-204431', 'Jhelum Medicals', 'Gurmeet Sandhu');

/** News about the goods and services tax, and the update of an outlet's GSTIN. */
export const gst = new Hono();

gst.get('/vantro/get_gst_cards.php', (c) => c.json(cards));
gst.get('/vantro/gst_articles.php', (c) => c.json({ items: articles[c.req.query('about') ?? ''] ?? [] }));
gst.get('/demo/gst/return-dates.svg', (c) => c.body(RETURN_DATES, 200, { 'content-type': 'image/svg+xml' }));

gst.get('/vantro/get_customer_details_for_edit.php', (c) =>
  c.json(outletsOf[signedIn(c).user] ?? [otherOutlet]),
);

gst.get('/vantro/generate_otp.php', (c) => {
  const { mobile_no = '' } = c.req.query();
  return c.json({ message: `An OTP is on its way to the mobile ending in ${mobile_no.slice(-4)}.` });
});

gst.post('/vantro/update_customer_details.php', async (c) => {
  const { cust_id, otp, is_gstin, gstin_no, business_name } = await c.req.json();
  const updated = (outletsOf[signedIn(c).user] ?? [otherOutlet]).find((each) => each.cust_id === cust_id);
  if (!updated) return c.json({ message: 'There is no such outlet' }, 404);
  if (otp !== ONE_TIME_PASSWORD) return c.json({ message: 'Wrong one-time password.' }, 400);
  Object.assign(updated, { gstin_no, business_name, is_gstin: is_gstin === '1' });
  return c.json({ message: `The GSTIN of ${business_name || cust_id} is updated` });
});
