/*
 * Pairs the editor with a factory that makes a separate model per call.
 */
import type { FieldType } from '../../state_machine/plugins/field_type';
import { LeadContactsEditor } from './editor';
import { LeadContacts } from './lead_contacts';

export const leadContacts: FieldType = { Editor: LeadContactsEditor, model: () => new LeadContacts() };
