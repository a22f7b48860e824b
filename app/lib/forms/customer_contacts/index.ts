import type { CompositeTypes } from '../../state_machine/plugins/composite_type';
import { CustomerContacts } from './customer_contacts';
import { CustomerContactsEditor } from './editor';

export const compositeTypes: CompositeTypes = {
  customer_contacts: { Model: CustomerContacts, Editor: CustomerContactsEditor },
};
