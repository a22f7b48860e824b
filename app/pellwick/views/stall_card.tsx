import { Star } from 'lucide-preact';
import { isFlagged } from '../../lib/values';
import { classes } from '../../lib/views/classes';
import type { StallCard as Card } from '../models/pellwick_scoreboard';
import '../../lib/views/figures.css';

/** In the order in which the server counts them. */
const GRADES = ['Poor', 'Average', 'Best'];

/** How a stall was rated, and what the user has got from it. It stands among the figures. */
export const StallCard = ({ stall }: { stall: Card }) => {
  const { stall_name, rating, spent_time, points_earned } = stall;
  const isVisited = isFlagged(stall.visited);
  return (
    <section class={classes('figure stall', !isVisited && 'unvisited')}>
      <h2 class="figure-title">{stall_name}</h2>
      <dl class="stall-ratings">
        {GRADES.map((grade, place) => (
          <div key={grade}>
            <dt>
              <span class="spoken">{grade}</span>
              <Star />
            </dt>
            <dd>{rating?.[place]?.count}</dd>
          </div>
        ))}
      </dl>
      {isVisited ? (
        <p class="row-split">
          <span>{spent_time} mins</span>
          <span>{points_earned} pts</span>
        </p>
      ) : (
        <p>Yet to visit!</p>
      )}
    </section>
  );
};
