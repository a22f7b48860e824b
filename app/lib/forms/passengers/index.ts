import type { CompositeTypes } from '../../state_machine/plugins/composite_type';
import { PassengersEditor } from './editor';
import { Passengers } from './passengers';

export const compositeTypes: CompositeTypes = {
  passengers: { Model: Passengers, Editor: PassengersEditor },
};
