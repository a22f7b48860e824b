type Box = HTMLTextAreaElement;

/** Has a text box take no line break, also none that is pasted. Enter leaves it. */
export const oneLine = (onInput: (event: { currentTarget: Box }) => void) =>
  ({
    enterKeyHint: 'done',
    onBeforeInput(event: InputEvent & { currentTarget: Box }) {
      if (event.inputType !== 'insertLineBreak') return;
      event.preventDefault();
      event.currentTarget.blur();
    },
    onInput(event: { currentTarget: Box }) {
      joinLines(event.currentTarget);
      onInput(event);
    },
  }) as const;

function joinLines(box: Box): void {
  const { value, selectionEnd } = box;
  if (!value.includes('\n')) return;
  const lettersBehind = value.length - selectionEnd;
  box.value = value
    .split(/\s*\n\s*/)
    .filter(Boolean)
    .join(' ');
  const cursor = box.value.length - lettersBehind;
  box.setSelectionRange(cursor, cursor);
}
