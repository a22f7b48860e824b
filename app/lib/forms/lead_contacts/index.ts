import type { CompositeTypes } from '../../state_machine/plugins/composite_type';
import { LeadContactsEditor } from './editor';
import { LeadContacts } from './lead_contacts';

export const compositeTypes: CompositeTypes = {
  lead_contacts: { Model: LeadContacts, Editor: LeadContactsEditor },
};
