/**
 * Leads to the first field that keeps a form from going out, which can be far from the button. Call it when the form
 * has been told to go out: what it lacks is marked by the next frame.
 */
export function showMistake(): void {
  requestAnimationFrame(() =>
    document.querySelector<HTMLElement>('.field.invalid :is(input, select, textarea, button)')?.focus(),
  );
}
