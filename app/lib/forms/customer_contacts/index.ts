import type { CompositeTypes } from '../../state_machine/plugins/composite_types';
import { CustomerContacts } from './customer_contacts';
import { CustomerContactsEditor } from './editor';

export const compositeTypes: CompositeTypes = {
  customer_contacts: { Model: CustomerContacts, Editor: CustomerContactsEditor },
};
