/*
 * Asks for the scoreboard when it is mounted and draws what comes back as props. Cards of the type
 * "single" become plain figures and all others stalls, in the order of the list. While the stalls
 * are null neither cards nor the note about an empty list appear, since that note needs a list of
 * length 0.
 */
import { Trophy } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { EmptyState } from '../../lib/views/empty_state';
import { Figure } from '../../lib/views/figures';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import type { ScoreboardState } from '../models/pellwick_scoreboard';
import { StallCard } from './stall_card';
import './pellwick_stalls.css';

/**
 * Serves both the first load and the button to retry, so a retry takes the same path through the
 * model.
 */
const load = () => BUS.trigger(events.pellwick.scoreboard);

/** The scoreboard: first what the user has reached in all, then stall by stall. */
export function PellwickStalls({ stalls, loading, failed }: ScoreboardState) {
  useEffect(load, []);
  return (
    <>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys scroll it */}
      <main class="page cards stalls" tabIndex={0}>
        {stalls?.map((card, place) =>
          card.type === 'single' ? (
            <Figure key={place} class="caps" value={card.text ?? ''} label={card.label ?? ''} />
          ) : (
            <StallCard key={place} stall={card} />
          ),
        )}
        {stalls?.length === 0 && <EmptyState icon={Trophy}>No stalls yet!</EmptyState>}
        {failed && (
          <RetryNote message="Could not load the scoreboard. Check the network and try again." retry={load} />
        )}
      </main>
      {loading && <Loader />}
    </>
  );
}
