import { Star } from 'lucide-preact';
import { classes } from '../../views/classes';
import type { WidgetProps } from '../types';
import { MeasuredField } from './measured_field';

const STARS = [1, 2, 3, 4, 5];

export function Rating({ element, dataChangeHandler }: WidgetProps) {
  const given = Number(element.element.value) || 0;
  return (
    <MeasuredField element={element}>
      <div class="stars">
        {STARS.map((star) => (
          <button
            key={star}
            type="button"
            class={classes('star', star <= given && 'on')}
            aria-label={star === 1 ? '1 star' : `${star} stars`}
            aria-pressed={star === given}
            onClick={() => dataChangeHandler(element.object.id, String(star))}
          >
            <Star />
          </button>
        ))}
      </div>
    </MeasuredField>
  );
}
