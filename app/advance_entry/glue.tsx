/*
 * Hands the form's state and its events to the shared entry page, which adds to the components.
 */
import { events } from '../context/events';
import { entryPage } from '../lib/views/entry_page';
import type { PageFunction } from '../page_function';

export const AdvanceEntryView: PageFunction<'advanceEntry'> = (components, props) =>
  entryPage(components, props, {
    eventRoot: events.advanceEntry,
    form: props.advanceEntry.digest,
  });
