import { freeze } from 'immer';
import { FormField } from '../forms/form_field';
import type { Validator, ValidatorKind } from '../forms/validators';
import { FieldValidators } from './field_validators';
import { type Way, wayWithin } from './missing';
import type { FieldModel } from './plugins/registry';
import type { FieldDefinition, FormDefinition, FormElement } from './types';

let fieldsMade = 0;

/** One field of a compiled form: its definition as the rules left it, and the model of its value. */
export class FieldInstance {
  readonly key = fieldsMade++;
  private shownAs: FormElement | undefined;

  constructor(
    private definition: Readonly<FieldDefinition>,
    readonly index: number,
    /** Null while the field's composite type isn't known. Such a field isn't shown. */
    readonly element: FieldModel | null,
    /** Tells the form that the field changed of itself. */
    private readonly changed: () => void,
    private readonly form: Readonly<FormDefinition>,
  ) {}

  get object(): Readonly<FieldDefinition> {
    return this.definition;
  }

  get isShown(): boolean {
    return this.definition.state === 'on' && this.element !== null;
  }

  private get plainField(): FormField | undefined {
    return this.element instanceof FormField ? this.element : undefined;
  }

  get value(): unknown {
    if (this.plainField) return this.plainField.value;
    const state = this.element?.getState();
    return state && 'value' in state ? state.value : null;
  }

  /** The value, or what is being put in its place. */
  get entered(): unknown {
    return this.plainField ? this.plainField.entered : this.value;
  }

  /** Puts a value into the field alone; no rule runs. */
  setValue(value: unknown): void {
    this.element?.setValue?.(value, this.changed);
  }

  /** Has the field judge what is being typed, until that is its value or is given up. */
  type(text?: string): void {
    this.element?.type?.(text);
  }

  /** The checks of the value. A composite field checks itself. */
  get validators(): readonly Validator[] {
    return this.plainField?.validators ?? [];
  }
  set validators(validators: readonly Validator[]) {
    if (this.plainField) this.plainField.validators = validators;
  }

  /** Has another check stand at a place in the field's list, or takes that back. */
  replaceCheck(place: number, check?: Validator): void {
    this.plainField?.replaceCheck(place, check);
  }

  waive(kind: ValidatorKind, isWaived: boolean): void {
    this.plainField?.waive(kind, isWaived);
  }

  /** Changes keys of the definition. What it already says changes nothing but the checks, which are made anew. */
  define(changes: Partial<FieldDefinition>): void {
    if (!Object.keys(changes).every((key) => Object.is(changes[key], this.definition[key]))) {
      this.definition = freeze({ ...this.definition, ...changes }, true);
      if (this.plainField) this.plainField.meta = this.definition;
    }
    if ('validators' in changes) this.validators = FieldValidators(this.definition, this.form);
  }

  /** What views see of the field: the same record for as long as nothing of it changed. */
  toElement(): FormElement {
    // Views of composite types know the shape of their own states.
    const element = this.element?.getState() as FormElement['element'];
    if (this.shownAs?.element !== element || this.shownAs.object !== this.definition) {
      this.shownAs = freeze({ key: this.key, element, object: this.definition, index: this.index });
    }
    return this.shownAs;
  }

  /** Gives views a new record although nothing changed: the control may show a choice that was refused. */
  drawAgain(): void {
    this.shownAs = undefined;
    this.type();
  }

  /** The way to the first entry of the field that is missing or wrong. */
  get missing(): Way | undefined {
    return this.element ? wayWithin(this.element.getState()) : undefined;
  }
}
