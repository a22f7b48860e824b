import type { CompositeTypes } from '../../state_machine/plugins/composite_types';
import { OrderSplitsEditor } from './editor';
import { OrderSplits } from './order_splits';

export const compositeTypes: CompositeTypes = {
  order_split_product: { Model: OrderSplits, Editor: OrderSplitsEditor },
};
