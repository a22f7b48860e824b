/** Has the box that is being typed in report its text: some only do so when they are left. */
export function leaveTextBox(): void {
  const { activeElement: box } = document;
  if (box instanceof HTMLInputElement || box instanceof HTMLTextAreaElement) box.blur();
}
