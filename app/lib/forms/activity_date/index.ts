/*
 * Joins model and editor; the model needs the form for its bus and customer.
 */
import type { FieldType } from '../../state_machine/plugins/field_type';
import { ActivityDate } from './activity_date';
import { ActivityDateEditor } from './editor';

export const activityDate: FieldType = {
  Editor: ActivityDateEditor,
  model: (_, form) => new ActivityDate(form),
};
