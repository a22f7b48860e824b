/*
 * Draws the contest as a plain entry page, fed with the feature's events and its form state.
 */
import { events } from '../context/events';
import { entryPage } from '../lib/views/entry_page';
import type { PageFunction } from '../page_function';

export const ContestView: PageFunction<'contest'> = (components, props) =>
  entryPage(components, props, {
    title: 'Contest',
    eventRoot: events.contest,
    form: props.contest.digest,
  });
