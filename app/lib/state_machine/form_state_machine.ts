import { BUS, type EventBus } from '../../context/bus';
import { Deferrable } from '../../mixins/deferrable';
import type { Query } from '../query_string';
import type { EditOptions, FormOptions, InitOptions, SubmitOptions } from './form_options';
import type { FieldDefinition, FormDefinition, FormState } from './types';

const EMPTY: FormState = {
  local: {},
  validations: { model: false, groupValidations: {} },
  loading: false,
  formElements: [],
};

class Form {
  readonly bus: EventBus;
  constructor(protected readonly options: FormOptions) {
    this.bus = options.bus ?? options.context?.bus ?? BUS;
  }
}

/** One form that the server describes: it is loaded, filled in by the rules of its definition, and submitted. */
export class FormStateMachine extends Deferrable(Form) {
  /** Loads the definition, unless the form is already half filled in for the same record. */
  async init(_options: InitOptions = {}): Promise<void> {}

  /** Takes in a definition: start values, drafts and rules apply, then the owner presets the form. */
  compile(_definition: FormDefinition): void {}

  /** The same object as long as nothing changed. */
  getState(): FormState {
    return EMPTY;
  }

  isInitialized(): boolean {
    return false;
  }

  /** One field's model, whether the field is shown or not. */
  getElement(_fieldId: string): { readonly value: unknown } | null {
    return null;
  }

  /** A field's definition as the rules left it, whether the field is shown or not. */
  getDefinition(_fieldId: string): Readonly<FieldDefinition> | null {
    return null;
  }

  /** Changes a field's definition, for instance `define('lead_status', { disabled: true })`. */
  define(_fieldId: string, _changes: Partial<FieldDefinition>): void {}

  /** Puts a value into a field and applies the field's rules. Every edit of the user comes this way. */
  autoSave(_fieldId: string, _value: unknown, _options: EditOptions = {}): void {}

  /** Has an async select load its options. */
  async asyncParams(_fieldId: string, _query: Query): Promise<void> {}

  /** Submits the form, unless it isn't valid or a submission is already running. */
  async takeAction(_options: SubmitOptions = {}): Promise<void> {}

  /** Posts leads that were kept on the phone while it was offline. */
  async syncOfflineLeads(_leads: readonly unknown[] | null | undefined): Promise<void> {}
}
