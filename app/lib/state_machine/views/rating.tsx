/*
 * Shows a field's value as stars in the frame for measured values, and reports a tapped number as
 * text.
 */
import { StarChoice } from '../../views/star_choice';
import type { WidgetProps } from '../types';
import { MeasuredField } from './measured_field';

/**
 * A value that reads as no number gives 0 stars.
 */
export const Rating = ({ element, dataChangeHandler }: WidgetProps) => (
  <MeasuredField element={element}>
    <StarChoice
      given={Number(element.element.value) || 0}
      onChange={(stars) => dataChangeHandler(element.object.id, String(stars))}
    />
  </MeasuredField>
);
