import type { CompositeTypes } from '../../state_machine/plugins/composite_type';
import { LogisticsEditor } from './editor';
import { Logistics } from './logistics';

export const compositeTypes: CompositeTypes = {
  logistics: { Model: Logistics, Editor: LogisticsEditor },
};
