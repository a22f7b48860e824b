import { Hono } from 'hono';
import { employeeMonth, ordersBehind, slabInfoFor, teamMonth } from './incentive_data';
import { signedIn } from './session';

/** What the incentive scheme pays. Nothing is known yet of the months to come. */
export const incentives = new Hono();

incentives.get('/service/incentive_data.php', (c) => {
  const { purpose, month = '', year, type, search_text = '', offset, page_size } = c.req.query();
  const person = signedIn(c);
  const period = `${year}-${month.padStart(2, '0')}`;
  if (purpose === 'slab_info') return c.json({ slab_info: slabInfoFor(person) });
  if (purpose === 'customer_list') {
    const { earnings, deductions } = employeeMonth(period, '', person);
    const item = [...earnings, ...deductions].find(({ id }) => id === type);
    const found = ordersBehind(item?.amount ?? 0).filter(({ cust_name }) =>
      cust_name.toLowerCase().includes(search_text.toLowerCase()),
    );
    const start = Number(offset);
    return c.json({ total_count: found.length, items: found.slice(start, start + Number(page_size)) });
  }
  const first = new Date(Number(year), Number(month) - 1);
  if (first > new Date()) return c.json({ data: [], rsm: [] });
  const heading = first.toLocaleDateString('en-IN', { month: 'long', year: 'numeric' });
  return person.account === 'manager'
    ? c.json({ data: [], rsm: [teamMonth(period, heading)] })
    : c.json({ data: [employeeMonth(period, heading, person)], rsm: [] });
});
