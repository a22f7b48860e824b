import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { perUser } from '../context/present_user';
import { leaveTextBox } from '../lib/leave_text_box';
import { presentPlace, recordOfPage } from '../lib/page_history';
import { isDone } from '../lib/state_machine/done_forms';
import type { Page } from './page_in_view';

/** Pages that the user was led back to, by their places, each with what tells the form that was left for it, if any. */
const detours = perUser(() => new Map<string, string>());

/** Whether the user was led back to the present page. The one that they left for it stays as it is until they return. */
export const isDetour = (): boolean => detours().has(presentPlace());

/** Whether they left a form for this page, and that isn't done yet. */
export function isFormWaiting(place = presentPlace()): boolean {
  const form = detours().get(place);
  return Boolean(form && !isDone(form));
}

/** Whether the app had led the user away from the form. For whoever is back there, the detour is over. */
export function endDetour(form: string): boolean {
  const [place = ''] = [...detours()].find(([, left]) => left === form) ?? [];
  return detours().delete(place);
}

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
    const { about = '' } = recordOfPage() ?? {};
    bus.trigger(events.ui.page, page);
    detours().set(presentPlace(), about);
  });
}
