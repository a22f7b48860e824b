import { RetryNote } from '../../views/retry_note';

/** Stands in place of a dashboard's cards that could not be loaded. */
export const FiguresFailed = ({ load }: { load: () => void }) => (
  <RetryNote message="Could not load the figures. Check the network and try again." retry={load} />
);
