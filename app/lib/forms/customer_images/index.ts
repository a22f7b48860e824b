import type { CompositeTypes } from '../../state_machine/plugins/composite_type';
import { CustomerImages } from './customer_images';
import { CustomerImagesEditor } from './editor';

export const compositeTypes: CompositeTypes = {
  customer_images: { Model: CustomerImages, Editor: CustomerImagesEditor },
};
