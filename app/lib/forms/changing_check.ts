import type { FieldInstance } from '../state_machine/field_instance';
import type { Validator } from './validators';

/** A check that is exchanged while a form is filled in. At first it replaces the one at its place in the field's list. */
export class ChangingCheck {
  private present: Validator | undefined;

  constructor(private readonly place: number) {}

  change(field: FieldInstance, check: Validator): void {
    const validators = [...field.validators];
    const place = this.present ? validators.indexOf(this.present) : -1;
    validators.splice(place < 0 ? this.place : place, 1, check);
    field.validators = validators;
    this.present = check;
  }
}
