/*
 * Keeps no choice itself: a tap only reports its star, and `given` decides what is drawn. With 3,
 * stars 1 to 3 are on, but only the third is pressed.
 */
import { Star } from 'lucide-preact';
import { classes } from './classes';
import './star_choice.css';

const STARS = [1, 2, 3, 4, 5];

/** Five stars to tap. */
export const StarChoice = ({ given, onChange }: { given: number; onChange: (stars: number) => void }) => (
  <div class="stars">
    {STARS.map((star) => (
      <button
        key={star}
        type="button"
        class={classes('star', star <= given && 'on')}
        aria-label={star === 1 ? '1 star' : `${star} stars`}
        aria-pressed={star === given}
        onClick={() => onChange(star)}
      >
        <Star />
      </button>
    ))}
  </div>
);
