import type { FieldInstance } from '../state_machine/field_instance';
import type { Validator } from './validators';

/** A check that is exchanged while a form is filled in. At first it replaces the one at its place in the field's list. */
export class ChangingCheck {
  /** By field: a form that was left while it was being saved can come back with the check that it had. */
  private readonly present = new WeakMap<FieldInstance, Validator>();

  constructor(private readonly place: number) {}

  change(field: FieldInstance, check: Validator): void {
    const validators = [...field.validators];
    const present = this.present.get(field);
    const place = present ? validators.indexOf(present) : -1;
    validators.splice(place < 0 ? this.place : place, 1, check);
    field.validators = validators;
    this.present.set(field, check);
  }
}
