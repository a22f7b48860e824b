/*
 * Serves small HTML pages, with the first part of the path choosing the text and the second
 * completing the title. `pageAt` builds addresses that the route below answers, so the prefix in
 * both has to stay the same.
 */
import { Hono } from 'hono';
import { escaped } from './escaped';

/** The address of a page outside the app, to which a record leads. */
export const pageAt = (path: string): string => `/demo/pages/${path}`;

interface Page {
  /** "%" stands for the page's own name. */
  title: string;
  /**
   * Put into the page as HTML, which the bold questions of the chat need. Text from a request must
   * therefore not end up here; a literal ampersand or angle bracket has to be written as an
   * entity.
   */
  paragraphs: readonly string[];
}

/** By the first part of their path. */
const PAGES: Readonly<Record<string, Page>> = {
  chat: {
    title: 'Chat with us',
    paragraphs: [
      'Hello! What is it about?',
      '<b>I can’t reach a customer.</b> See Call History: a missed call can be taken up from there.',
      '<b>How do I tell what I have spent?</b> Open Expenses and tap the plus. Bills can be added as pictures.',
      '<b>Something else.</b> Write to support@lumora.example, and somebody answers within the day.',
    ],
  },
  notes: {
    title: 'Release notes %',
    paragraphs: [
      'Stock search is faster, and two counters can print at once.',
      'Returns keep the rate of their bill.',
    ],
  },
  help: {
    title: 'Help: %',
    paragraphs: ['Open Bills, choose the day, and tap the bill.', 'The printer’s icon prints it once more.'],
  },
  policies: {
    title: 'Policy: %',
    paragraphs: ['This policy holds for everybody at Lumora.', 'Questions are answered by the HR desk.'],
  },
  tickets: { title: 'Ticket: %', paragraphs: ['Please show this ticket with an identity document.'] },
  letters: { title: 'Letter: %', paragraphs: ['The journey is approved. Please keep all bills.'] },
  gst: {
    title: 'GST: %',
    paragraphs: [
      'The rate of the day on which the invoice was written holds.',
      'Rates change on the first of a month.',
    ],
  },
};

/** Stand-ins for the pages on the web to which records lead. */
export const pages = new Hono();

pages.get('/demo/pages/:kind/:name?', (c) => {
  const { kind, name = '' } = c.req.param();
  // A kind without an entry ends in a 404, so a new sort of page needs just an entry in `PAGES`.
  const page = PAGES[kind];
  if (!page) return c.notFound();
  // The name goes in before `escaped` runs, so that text from the address is covered too. For
  // "help/daily-bills" the title is "Help: daily bills". Without a name the "%" is replaced by
  // nothing, and a title without "%", like that of the chat, ignores the name.
  const title = escaped(page.title.replace('%', name.replaceAll('-', ' ')));
  return c.html(`<!doctype html>
    <html lang="en">
      <meta name="viewport" content="width=device-width">
      <title>${title}</title>
      <style>
        body { max-width: 40rem; margin: 2rem auto; padding: 0 1rem; font: 1rem/1.5 system-ui, sans-serif; }
        p { padding: 0.75rem 1rem; border-radius: 0.75rem; background: #edf0f5; }
      </style>
      <h1>${title}</h1>
      ${page.paragraphs.map((paragraph) => `<p>${paragraph}</p>`).join('\n')}
    </html>`);
});
