import type { FieldDefinition } from '../../lib/state_machine/types';

/** Gives the message to show, or nothing when the value passes. `Validator`s of the form engine are such checks. */
export type Check = (value: unknown, meta?: Readonly<FieldDefinition>) => string | undefined;

export interface FieldState<Value> {
  readonly value: Value;
  readonly valid: boolean;
  readonly messages: readonly string[];
}

/** One field of a form that isn't described by a server: its value, and what is wrong with it. */
export class FormFieldModel<Value> {
  private immutableState: FieldState<Value>;

  constructor(
    private value: Value,
    private validators: readonly Check[] = [],
    /** The field's description, for checks that go by it. */
    private readonly meta?: Readonly<FieldDefinition>,
    /** Completes what the user has put in. The value at the start stays as it is. */
    private readonly autoCorrector: (value: Value) => Value = (value) => value,
  ) {
    this.immutableState = this.getInitialState();
  }

  setValidators(validators: readonly Check[]): void {
    this.validators = validators;
  }

  setValue(value: Value): void {
    this.value = this.autoCorrector(value);
  }

  validate(): string[] {
    return this.validators.flatMap((check) => check(this.value, this.meta) ?? []);
  }

  /** Not checked yet. */
  getInitialState(): FieldState<Value> {
    return { value: this.value, valid: true, messages: [] };
  }

  /** Checked. While nothing changes it is the very same record, so that a `memo` view isn't drawn again. */
  getState(): FieldState<Value> {
    const { value } = this;
    const before = this.immutableState;
    const found = this.validate();
    const messages = isSameList(found, before.messages) ? before.messages : found;
    if (value !== before.value || messages !== before.messages) {
      this.immutableState = { value, valid: messages.length === 0, messages };
    }
    return this.immutableState;
  }
}

const isSameList = (one: readonly string[], other: readonly string[]): boolean =>
  one.length === other.length && one.every((text, place) => text === other[place]);
