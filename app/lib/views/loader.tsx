import { classes } from './classes';
import { useSpokenWait } from './spoken_wait';

export const Spinner = ({ small = false }: { small?: boolean }) => (
  <span class={classes('spinner', small && 'small')} />
);

/** A spinner over the middle of the positioned block around it. While something is saved it also blocks taps. */
export function Loader({ saving = false, class: style }: { saving?: boolean; class?: string }) {
  const what = saving ? 'Saving' : 'Loading';
  useSpokenWait(what);
  return (
    <div class={classes('loader', saving && 'saving', style)} role="status" aria-label={what}>
      <Spinner />
    </div>
  );
}
