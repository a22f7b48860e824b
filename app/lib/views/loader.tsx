import { classes } from './classes';

export const Spinner = ({ small = false }: { small?: boolean }) => (
  <span class={classes('spinner', small && 'small')} />
);

/** A spinner over the middle of the positioned block around it. While something is saved it also blocks taps. */
export const Loader = ({ saving = false }: { saving?: boolean }) => (
  <div class={classes('loader', saving && 'saving')} role="status" aria-label={saving ? 'Saving' : 'Loading'}>
    <Spinner />
  </div>
);
