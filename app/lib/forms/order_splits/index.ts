/*
 * Pairs the editor with a model that is built from the form's local records.
 */
import type { FieldType } from '../../state_machine/plugins/field_type';
import { OrderSplitsEditor } from './editor';
import { Products } from './products';

export const splitProducts: FieldType = {
  Editor: OrderSplitsEditor,
  model: (_, { local }) => new Products(local),
};
