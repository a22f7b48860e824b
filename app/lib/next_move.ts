/** What a user does who goes on from what is shown. */
const MOVES = ['wheel', 'touchstart', 'pointerdown', 'keydown'];

/**
 * Runs once, when the user next does something: no page may scroll by itself from then on. Gives the call that ends the
 * wait.
 */
export function onNextMove(handle: () => void): () => void {
  const options = { capture: true, passive: true };
  const stop = () => {
    for (const move of MOVES) window.removeEventListener(move, follow, options);
  };
  const follow = () => {
    stop();
    handle();
  };
  for (const move of MOVES) window.addEventListener(move, follow, options);
  return stop;
}
