/*
 * Pairs the editor with a factory that builds a fresh model on each call.
 */
import type { FieldType } from '../../state_machine/plugins/field_type';
import { CustomerContacts } from './customer_contacts';
import { CustomerContactsEditor } from './editor';

export const customerContacts: FieldType = {
  Editor: CustomerContactsEditor,
  model: () => new CustomerContacts(),
};
