/*
 * Pairs the editor with a factory that hands each model the form around it.
 */
import type { FieldType } from '../../state_machine/plugins/field_type';
import { CustomerImages } from './customer_images';
import { CustomerImagesEditor } from './editor';

export const customerImages: FieldType = {
  Editor: CustomerImagesEditor,
  model: (_, form) => new CustomerImages(form),
  holdsFiles: true,
};
