import type { CompositeTypes } from '../../state_machine/plugins/composite_types';
import { PassengersEditor } from './editor';
import { Passengers } from './passengers';

export const compositeTypes: CompositeTypes = {
  passengers: { Model: Passengers, Editor: PassengersEditor },
};
