/*
 * Draws a field as three star buttons, of which at most one is marked. A tap first hands the
 * grade's value to the form and then keeps it in local state. A star is marked while that state
 * and the field's value name the same grade, so a value from an earlier showing marks nothing.
 */
import { Star } from 'lucide-preact';
import { useState } from 'preact/hooks';
import { classes } from '../../views/classes';
import type { WidgetProps } from '../types';
import { isSame } from './lib';
import { MeasuredField } from './measured_field';
import './score_badge.css';

const GRADES = [
  { value: '1', name: 'Poor', style: 'converted' },
  { value: '2', name: 'Average', style: 'pending' },
  { value: '3', name: 'Best', style: 'approved' },
];

/** One of three grades. Each showing starts without a choice, whatever was graded before. */
export function ScoreBadge({ element, dataChangeHandler }: WidgetProps) {
  const [chosen, setChosen] = useState<string>();
  const choose = (grade: string) => {
    dataChangeHandler(element.object.id, grade);
    setChosen(grade);
  };
  return (
    <MeasuredField element={element}>
      <div class="grades">
        {GRADES.map(({ value, name, style }) => {
          // After a tap on '2', a field that the form then sets to '3' marks no star: '2' no
          // longer matches the field, and '3' was not tapped here.
          const isChosen = value === chosen && isSame(value, element.element.value);
          return (
            <button
              key={value}
              type="button"
              class={classes('grade', style, isChosen && 'on')}
              aria-label={name}
              aria-pressed={isChosen}
              onClick={() => choose(value)}
            >
              <Star />
            </button>
          );
        })}
      </div>
    </MeasuredField>
  );
}
