/*
 * Describes, in types alone, a form that may also handle contacts, addresses and pictures.
 */
import type { FormStateMachine } from '../../lib/state_machine/form_state_machine';

/** What a form does with its fields for contacts, addresses and pictures, once it has these types. */
interface CompositeFields {
  putCustomer(fieldId: string, person: unknown): void;
  addEmptyCustomer(fieldId: string): void;
  addEmptyContact(fieldId: string, customerIndex: number): void;
  editCustomer(fieldId: string, customerIndex: number, changed: unknown): void;
  editContact(fieldId: string, customerIndex: number, contactIndex: number, changed: unknown): void;
  incinerateCustomer(fieldId: string, customerIndex: number): void;
  incinerateContact(fieldId: string, customerIndex: number, contactIndex: number): void;
  revertCustomer(fieldId: string, customerIndex: number): void;
  revertContact(fieldId: string, customerIndex: number, contactIndex: number): void;
  /**
   * The result can be null, so it has to be checked before its state is read.
   */
  getCustomerAddress(fieldId: string): { getState(): { pincode: { value: unknown } } } | null;
  updateAddress(fieldId: string, attribute: string, value: unknown, publish?: boolean): void;
  /**
   * Pictures are addressed without a field id, unlike the other fields here.
   */
  addCustomerImage(source: string): void;
  removeCustomerImage(index: number): void;
}

/**
 * Every added method may be absent, so callers use `?.`, and a call on a form without it does
 * nothing.
 */
export type CustomerForm = FormStateMachine & Partial<CompositeFields>;
