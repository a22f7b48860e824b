/*
 * Holds an address as a fixed set of named parts, each with its own value and rules, and derives
 * one state from them. Subclasses choose the parts and set rules through check; values come in
 * through autoSave, also when a draft is restored. Both discard the derived state, which is built
 * again when next asked for.
 */
import { firstMissing, type Way } from '../../state_machine/missing';
import type { CompositeModel } from '../../state_machine/plugins/composite_type';
import type { PlainFieldState } from '../../state_machine/types';
import { isEmpty } from '../../values';
import { named } from '../entry_state';
import { FormField } from '../form_field';
import { MinLength, type Validator, WholeNumeric } from '../validators';

/** Each part of an address, with what is wrong with it. */
export type AddressState<Part extends string> = Readonly<Record<Part, PlainFieldState>> & {
  /**
   * Leads to a part that still has to be put right; undefined when there is none.
   */
  readonly missing: Way | undefined;
};

/** The country whose pincodes are checked: its id in the master list. */
export const INDIA = 'India';

/**
 * Messages come in this order. Whether an empty pincode is allowed is left to the subclasses,
 * which add Required.
 */
export const PINCODE_FORM: readonly Validator[] = [WholeNumeric('Pincode is Invalid'), MinLength(6)];

/** An address in its parts. */
export abstract class AddressParts<State extends { readonly missing: Way | undefined }>
  implements CompositeModel
{
  private readonly parts: ReadonlyMap<string, FormField>;
  /**
   * Kept until a value or rule changes, so repeated reads return the same object.
   */
  private state: State | undefined;

  constructor(parts: readonly string[]) {
    this.parts = new Map(parts.map((part) => [part, new FormField()]));
  }

  autoSave(part: string, value: unknown): void {
    const changed = this.parts.get(part);
    // Records may carry keys that are no part of this address; they are reported and otherwise
    // ignored.
    if (changed) changed.value = value;
    else console.warn(`${part} not found!`);
    this.state = undefined;
  }

  /**
   * Replaces the part's rules instead of adding to them; an empty list lifts them all.
   */
  protected check(part: string, validators: readonly Validator[]): void {
    const checked = this.parts.get(part);
    if (checked) checked.validators = validators;
    this.state = undefined;
  }

  getState(): State {
    if (this.state) return this.state;
    const parts = named(Object.fromEntries([...this.parts].map(([part, field]) => [part, field.getState()])));
    this.state = { ...parts, missing: firstMissing(Object.entries(parts)) } as unknown as State;
    return this.state;
  }

  getData(): Record<string, unknown> {
    return Object.fromEntries(
      [...this.parts].map(([part, { value }]) => [part, isEmpty(value) ? null : value]),
    );
  }

  getDraft(): Record<string, unknown> {
    return this.getData();
  }

  /**
   * Goes through autoSave, so that a restored country also sets the pincode's rules. A subclass
   * that calls this in its constructor must first set the fields its autoSave reads.
   */
  putDraft(draft: unknown): void {
    const present = this.getData();
    for (const [part, value] of Object.entries(draft ?? {})) {
      if (value !== present[part]) this.autoSave(part, value);
    }
  }
}
