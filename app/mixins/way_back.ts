import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { leaveTextBox } from '../lib/leave_text_box';
import type { Page } from './page_in_view';

/**
 * Tells whoever has gone on what it is that wasn't saved, and leads back to it. The page has to have all that was put
 * in there. Nothing is told without a reason: the user knows it already.
 */
export function offerWayBack(bus: EventBus, page: Page, reason: string, lacksOnlyFiles = false): void {
  if (!reason) return;
  const subject = page.title ? `"${page.title}"` : 'What you put in before';
  const what = lacksOnlyFiles ? `The files of ${subject} were` : `${subject} was`;
  bus.trigger(events.ui.confirm, `${what} not saved: ${reason}\n\nGo back to it?`, 'Not saved', () => {
    // It belongs to the form that is left.
    leaveTextBox();
    bus.trigger(events.ui.page, page);
  });
}
