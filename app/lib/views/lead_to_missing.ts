import { leaveTextBox } from '../leave_text_box';
import type { Way } from '../state_machine/missing';
import { noteLeft } from './add_validation';

/**
 * Leads to the first entry that holds a form back, once the form has taken in what is still being typed. Tells whether
 * there was any.
 */
export async function leadToMissing(missing: () => readonly Way[] | undefined): Promise<boolean> {
  leaveTextBox();
  await nextDrawing();
  const [way] = missing() ?? [];
  if (way) await leadTo(way);
  return way !== undefined;
}

/** Leads to an entry, also in another tab or in what is folded away. */
async function leadTo(way: Way): Promise<void> {
  let entry: HTMLElement | undefined;
  for (const step of way.keys()) {
    const next = way.slice(0, step + 1);
    if (!placeOf(next)) {
      open(entry, way);
      await untilDrawn(next);
    }
    entry = placeOf(next) ?? entry;
  }
  if (!entry) return;
  unfold(entry);
  await nextDrawing();
  const goal = goalIn(entry);
  const field = goal.closest('.field');
  if (field) noteLeft(field);
  // What takes no answer, such as a sum above its limit, is still read out.
  if (goal.tabIndex < 0) goal.tabIndex = -1;
  goal.scrollIntoView({ block: 'center' });
  goal.focus({ preventScroll: true });
}

/** Where an entry stands on the page, or a line or field. Each has a name of its own in what is around it. */
const placeOf = (way: Way): HTMLElement | undefined =>
  way.reduce<HTMLElement | undefined>(
    (around, name) =>
      [...(around?.querySelectorAll<HTMLElement>(`[data-entry="${name}"]`) ?? [])].find(
        ({ parentElement }) => (parentElement?.closest('[data-entry]') ?? document.body) === around,
      ),
    document.body,
  );

/** Opens what is around an entry that isn't on the page, as the user would. From a line that stands alone, back leads. */
function open(around: HTMLElement | undefined, [field]: Way): void {
  if (!around) document.querySelector<HTMLElement>(`[data-leads-to="${field}"]`)?.click();
  else if (around.matches('button')) around.click();
  else if (around.querySelector('[data-alone]')) history.back();
  else around.querySelector<HTMLElement>(':scope > .panel-head > [aria-expanded="false"]')?.click();
}

/** Opens the sections around an entry, the outer ones first. */
function unfold(entry: Element): void {
  const folded = entry.closest('.hidden');
  if (!folded) return;
  if (folded.parentElement) unfold(folded.parentElement);
  document.querySelector<HTMLElement>(`[aria-controls="${folded.id}"]`)?.click();
}

/** What takes an answer, or else a button, such as one that adds a line or a picture, or else what there is to see. */
function goalIn(entry: HTMLElement): HTMLElement {
  const seen = [entry, ...entry.querySelectorAll<HTMLElement>('*')].filter(
    (part) => part.getClientRects().length > 0 && !part.matches(':disabled'),
  );
  const first = (kind: string) => seen.find((part) => part.matches(kind));
  return first('input, select, textarea, [role=textbox]') ?? first('button') ?? seen[0] ?? entry;
}

/** A long form, or another tab, takes more than one drawing. */
async function untilDrawn(way: Way): Promise<void> {
  for (let drawings = 0; drawings < 10 && !placeOf(way); drawings++) await nextDrawing();
}

const nextDrawing = () => new Promise((next) => requestAnimationFrame(() => setTimeout(next)));
