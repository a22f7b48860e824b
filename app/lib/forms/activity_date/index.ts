import type { CompositeTypes } from '../../state_machine/plugins/composite_type';
import { ActivityDate } from './activity_date';
import { ActivityDateEditor } from './editor';

export const compositeTypes: CompositeTypes = {
  activity_date: { Model: ActivityDate, Editor: ActivityDateEditor },
};
