import type { FieldDefinition } from '../state_machine/types';
import { FormField } from './form_field';
import type { Validator } from './validators';

/** The order that a receipt is for. Its select asks the server for the customer's orders. */
export class OutstandingOrderNo extends FormField {
  constructor(
    initialValue: unknown,
    validators: readonly Validator[],
    meta: Readonly<FieldDefinition>,
    custId: string | null,
  ) {
    super(initialValue, validators, meta);
    this.change({ custId });
  }
}
