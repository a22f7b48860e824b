import { leaveTextBox } from '../leave_text_box';
import { noteLeft } from './add_validation';

/** What takes an answer in a field, or a line of an order that lacks something itself. */
const CONTROLS = 'input, select, textarea, [role=textbox], button';

/** Leads to the first entry that holds the form of the page back, also in another tab or a folded section. */
export async function showMissing(): Promise<void> {
  leaveTextBox();
  if (!missing()) {
    document.querySelector<HTMLElement>('.tab:has(> .tab-mark)')?.click();
    await nextDrawing();
  }
  if (!missing()) await openLackingLine();
  const entry = missing();
  if (!entry) return;
  unfold(entry);
  await nextDrawing();
  noteLeft(entry);
  entry.scrollIntoView({ block: 'center' });
  const control = entry.matches(CONTROLS) ? entry : entry.querySelector<HTMLElement>(CONTROLS);
  control?.focus({ preventScroll: true });
}

function missing(): HTMLElement | null | undefined {
  const found = document.querySelector<HTMLElement>('.page :is(.error, .order-line.invalid)');
  return found?.matches('.error') ? found.closest<HTMLElement>('.field, .card') : found;
}

/** A folded line is drawn only once it is open, so that those that lack nothing are folded again. */
async function openLackingLine(): Promise<void> {
  for (const line of document.querySelectorAll<HTMLElement>('.line-head > [aria-expanded="false"]')) {
    line.click();
    await nextDrawing();
    if (missing()) return;
    line.click();
  }
}

/** Opens the sections around an entry, the outer ones first. */
function unfold(entry: Element): void {
  const folded = entry.closest('.hidden');
  if (!folded) return;
  if (folded.parentElement) unfold(folded.parentElement);
  document.querySelector<HTMLElement>(`[aria-controls="${folded.id}"]`)?.click();
}

const nextDrawing = () => new Promise((next) => requestAnimationFrame(() => setTimeout(next)));
