/** What is open over all else. Nothing behind a dialog is heard, and little of it seen. */
export const topmost = (): Element => [...document.querySelectorAll('dialog[open]')].at(-1) ?? document.body;
