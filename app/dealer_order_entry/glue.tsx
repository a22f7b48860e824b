/*
 * Draws the page of the dealer's order by way of the shared entry page, giving it the title, the
 * events and the form.
 */
import { events } from '../context/events';
import { entryPage } from '../lib/views/entry_page';
import type { PageFunction } from '../page_function';

export const DealerOrderEntryView: PageFunction<'dealerOrderEntry'> = (components, props) =>
  entryPage(components, props, {
    title: 'Dealer Order Entry',
    eventRoot: events.dealerOrderEntry,
    form: props.dealerOrderEntry.digest,
  });
