/** A tick that is the user's own: nothing hears of it, and the row doesn't take the tap for its own. */
export const SelectorTick = ({ label }: { label: string }) => (
  // biome-ignore lint/a11y/useKeyWithClickEvents: the keys are those of the tick in it
  <label class="grid-tick" onClick={(event) => event.stopPropagation()}>
    <input type="checkbox" class="tick" aria-label={label} />
  </label>
);
