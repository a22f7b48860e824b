import type { CompositeTypes } from '../../state_machine/plugins/composite_type';
import { OrderSplitsEditor } from './editor';
import { Products } from './products';

export const compositeTypes: CompositeTypes = {
  order_split_product: { Model: Products, Editor: OrderSplitsEditor },
};
