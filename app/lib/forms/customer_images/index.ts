import type { CompositeTypes } from '../../state_machine/plugins/composite_types';

export const compositeTypes: CompositeTypes = {};
