import { freeze } from 'immer';
import type { FieldDefinition, PlainFieldState } from '../state_machine/types';
import type { Validator, ValidatorKind } from './validators';

/** The value of one plain field, with the checks that it has to pass. */
export class FormField {
  private readonly initialState: PlainFieldState;
  private fieldState: PlainFieldState;
  private checks: readonly Validator[];
  private definition: Readonly<FieldDefinition> | undefined;
  private replacement: { readonly place: number; readonly check: Validator } | undefined;
  private waived: ReadonlySet<ValidatorKind> = new Set();
  private isChecked = false;

  constructor(
    initialValue: unknown = null,
    validators: readonly Validator[] = [],
    meta?: Readonly<FieldDefinition>,
  ) {
    this.checks = validators;
    this.definition = meta;
    this.initialState = freeze({ value: initialValue, valid: true, messages: [] }, true);
    this.fieldState = this.initialState;
  }

  get value(): unknown {
    return this.fieldState.value;
  }
  set value(value: unknown) {
    this.change({ value, typed: undefined });
  }

  /** What the checks go by: the value, or what the user is putting in its place. */
  get entered(): unknown {
    return this.fieldState.typed ?? this.value;
  }

  /** Has the checks judge what is being typed. The value stays until that is reported. */
  type(typed?: string): void {
    this.change({ typed });
  }

  setValue(value: unknown): void {
    this.value = value;
  }

  /** In the order of their messages. */
  get validators(): readonly Validator[] {
    return this.checks;
  }
  set validators(validators: readonly Validator[]) {
    this.checks = validators;
    this.isChecked = false;
  }

  /** The field's definition, which some checks read. */
  get meta(): Readonly<FieldDefinition> | undefined {
    return this.definition;
  }
  set meta(meta: Readonly<FieldDefinition> | undefined) {
    this.definition = meta;
    this.isChecked = false;
  }

  /** Checks of this kind don't count while the rest of the form makes them pointless. */
  waive(kind: ValidatorKind, isWaived: boolean): void {
    if (this.waived.has(kind) === isWaived) return;
    const others = [...this.waived].filter((other) => other !== kind);
    this.waived = new Set(isWaived ? [...others, kind] : others);
    this.isChecked = false;
  }

  /** Has another check stand at a place among the others, until it is replaced in its turn or taken back. */
  replaceCheck(place: number, check?: Validator): void {
    this.replacement = check && { place, check };
    this.isChecked = false;
  }

  /** The messages of the checks that the value fails. */
  validate(): string[] {
    const checks = [...this.checks];
    if (this.replacement) checks.splice(this.replacement.place, 1, this.replacement.check);
    return checks
      .filter(({ kind }) => !this.waived.has(kind))
      .map((check) => check(this.entered, this.definition))
      .filter((message) => message !== undefined);
  }

  /** The state of a field that nobody has touched: valid, whatever its checks say. */
  getInitialState(): PlainFieldState {
    return this.initialState;
  }

  /** The same record for as long as value and messages stay the same. */
  getState(): PlainFieldState {
    if (!this.isChecked) {
      const messages = this.validate();
      const sameMessages = messages.join('\n') === this.fieldState.messages.join('\n');
      this.change({ valid: messages.length === 0, ...(sameMessages ? {} : { messages }) });
      this.isChecked = true;
    }
    return this.fieldState;
  }

  protected change(changes: Partial<PlainFieldState>): void {
    const keys = Object.keys(changes) as (keyof PlainFieldState)[];
    if (keys.every((key) => Object.is(changes[key], this.fieldState[key]))) return;
    this.fieldState = freeze({ ...this.fieldState, ...changes }, true);
    this.isChecked = false;
  }
}
