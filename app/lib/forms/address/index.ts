/*
 * Pairs each address model with its editor. A lead's address starts with the value the field came
 * with, a customer's starts empty.
 */
import type { FieldType } from '../../state_machine/plugins/field_type';
import { Address } from './customer_address';
import { CustomerAddressEditor } from './customer_address_editor';
import { AddressSelect } from './lead_address';
import { LeadAddressEditor } from './lead_address_editor';

export const customerAddress: FieldType = { Editor: CustomerAddressEditor, model: () => new Address() };
export const leadAddress: FieldType = {
  Editor: LeadAddressEditor,
  model: ({ value }) => new AddressSelect(value),
};
