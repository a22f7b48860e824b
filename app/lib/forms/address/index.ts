import type { CompositeTypes } from '../../state_machine/plugins/composite_type';
import { Address } from './customer_address';
import { CustomerAddressEditor } from './customer_address_editor';
import { AddressSelect } from './lead_address';
import { LeadAddressEditor } from './lead_address_editor';

export const compositeTypes: CompositeTypes = {
  customer_address: { Model: Address, Editor: CustomerAddressEditor },
  address_select: { Model: AddressSelect, Editor: LeadAddressEditor },
};
