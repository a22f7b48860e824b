/*
 * Fills each star whose number doesn't exceed the rating: 3.5 fills three of the five, and 0 fills
 * none.
 */
import { Star as StarIcon } from 'lucide-preact';
import './star.css';

const STARS = [1, 2, 3, 4, 5];

interface Props {
  rating: number;
  noLabel?: boolean;
}

/** A rating to read. */
export const Star = ({ rating, noLabel = false }: Props) => (
  <span class="rate" role="img" aria-label={`${noLabel ? '' : 'Rate: '}${rating} of 5`}>
    {!noLabel && 'Rate'}
    {STARS.map((star) => (
      <StarIcon key={star} class={star <= rating ? 'on' : undefined} />
    ))}
  </span>
);
