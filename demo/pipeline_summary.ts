/*
 * Answers with the prospect cards or their plain counts, and with the pages of prospects behind a
 * card. Both routes hand their query to the data module, which does the filtering.
 */
import { Hono } from 'hono';
import { COUNTS, cardsFor, prospectsFor } from './pipeline_summary_data';

/** The pipeline summary: how far prospects have come. */
export const pipeline = new Hono();

pipeline.get('/vantro/pipeline_summary_prospect_cards.php', (c) => {
  const query = c.req.query();
  return query.purpose === 'count' ? c.json(COUNTS) : c.json(cardsFor(query));
});

pipeline.get('/vantro/customer_search.php', (c) => {
  // Paging is split off, so that the rest is purely the filter.
  const { offset, page_size, ...query } = c.req.query();
  const found = prospectsFor(query);
  const start = Number(offset);
  return c.json({ total_count: found.length, customer_list: found.slice(start, start + Number(page_size)) });
});
