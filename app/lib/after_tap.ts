/** What waits for the end of the tap that is under way. */
let waiting: (() => void)[] | undefined;

/** Some taps end unheard, such as one that opens the phone's own list of a select. */
const LONGEST_TAP = 400;
let longest: ReturnType<typeof setTimeout> | undefined;

function press(): void {
  waiting ??= [];
  // The limit of the tap before this one would end this one early.
  clearTimeout(longest);
  longest = setTimeout(release, LONGEST_TAP);
}

function release(): void {
  const ended = waiting ?? [];
  waiting = undefined;
  for (const run of ended) run();
}

/** A button such as "Save" needs what was typed. A tick or choice would be undone by a drawing before it is told. */
function click({ target }: Event): void {
  if (target instanceof Element && target.closest('button, a')) release();
}

window.addEventListener('mousedown', press, { capture: true });
window.addEventListener('click', click, { capture: true });
// A click, if there is one, comes before the next task.
window.addEventListener('mouseup', () => setTimeout(release), { capture: true });

/**
 * Runs what may move the controls of a page. While the user is tapping one, it waits until the tap has found its
 * control. Otherwise it runs at once, also under a tap on a disabled button, which may so become enabled in time.
 */
export function afterTap(run: () => void): void {
  if (waiting) waiting.push(run);
  else run();
}
