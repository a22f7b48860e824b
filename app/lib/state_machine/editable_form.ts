import { BUS, type EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { FormField } from '../forms/form_field';
import { SelectField } from '../forms/select_field';
import type { Query } from '../query_string';
import { CompiledForm, NOTHING } from './compiled_form';
import type { FieldInstance } from './field_instance';
import type { FormOptions } from './form_options';
import { Opening } from './opening';
import type { CompositeModel } from './plugins/composite_type';
import type { FieldModel } from './plugins/registry';
import type { FieldDefinition, FormDefinition, FormState } from './types';

const NO_LISTS = Object.freeze({});

/** A form in the hands of the feature that owns it: it is filled in, and its owner has its newest state. */
export abstract class EditableForm {
  readonly bus: EventBus;
  protected opening = new Opening();
  /** False for a form that nobody has opened yet. */
  protected wasShown = false;
  /** The owner fills in the form, not the user. */
  protected isPresetting = false;
  /** More changes are to come before the form is shown. */
  protected isChanging = false;
  private state: FormState | undefined;

  constructor(protected readonly options: FormOptions) {
    this.bus = options.bus ?? options.context?.bus ?? BUS;
  }

  protected get form(): CompiledForm | undefined {
    return this.opening.form;
  }

  protected get custId(): string | null {
    return this.opening.init.custId ?? null;
  }

  /** What the form is about, as its owner gave it; null once that is saved. */
  get subject(): unknown {
    const { isOver, init } = this.opening;
    return isOver ? null : (init.subject ?? null);
  }

  /** Takes in a definition: start values and drafts apply, then what the form's own rules preset. */
  compile(definition: FormDefinition): void {
    const { context: owner, rules, storage } = this.options;
    const changed = () => this.form === form && this.publish();
    const form = new CompiledForm(definition, { owner, custId: this.custId, changed });
    this.opening.form = form;
    this.opening.definition = definition;
    this.opening.rules = rules?.(this);
    this.preset(() => {
      form.fillIn(storage);
      this.opening.rules?.begin?.(definition);
    });
  }

  /** Puts in what goes without saying. It is none of the user's answers. */
  preset(fillIn: () => void): void {
    this.atOnce(() => this.presetting(fillIn));
  }

  /** Makes several changes, and shows the form with all of them. */
  protected atOnce(change: () => void): void {
    const wasChanging = this.isChanging;
    this.isChanging = true;
    try {
      change();
    } finally {
      this.isChanging = wasChanging;
      this.publish();
    }
  }

  private presetting(fillIn: () => void): void {
    this.isPresetting = true;
    try {
      fillIn();
    } finally {
      this.isPresetting = false;
    }
  }

  /** What views see of the form: the same object for as long as nothing changed. */
  getState(): FormState {
    const { formElements, validations } = this.form?.getContents() ?? NOTHING;
    const { about, isOver, definition, isBusy: loading, error, submitError } = this.opening;
    const { local, editable: formEditable, summary: formSummary } = definition ?? {};
    const state = {
      key: this.fields[0]?.key,
      subject: this.subject,
      about: isOver ? '' : about,
      local: local ?? NO_LISTS,
      validations,
      loading,
      failed: error !== undefined,
      error,
      submitError,
      formElements,
      formEditable,
      formSummary,
    };
    const before = this.state;
    const isSame = Object.entries(state).every(([key, value]) => value === before?.[key as keyof FormState]);
    if (before && isSame) return before;
    this.state = Object.freeze(state);
    return this.state;
  }

  /** All fields, shown or not, in the order of the definition. */
  get fields(): readonly FieldInstance[] {
    return this.form?.fields ?? [];
  }

  /** One field, shown or not: its definition as the rules left it, and its model. */
  getField(fieldId: string): FieldInstance | null {
    return this.form?.find(fieldId) ?? null;
  }

  /** The model of one field's value, whether the field is shown or not. */
  getElement(fieldId: string): FieldModel | null {
    return this.getField(fieldId)?.element ?? null;
  }

  /** Changes a field's definition, for instance `define('lead_status', { disabled: true })`. */
  define(fieldId: string, changes: Partial<FieldDefinition>): void {
    this.getField(fieldId)?.define(changes);
    this.publish();
  }

  /** Puts a value into a field and applies the field's rules. Every edit of the user comes this way. */
  autoSave(fieldId: string, value: unknown): void {
    const field = this.form?.find(fieldId);
    if (!field) {
      console.warn('Element Not found:', fieldId);
      return;
    }
    this.edit(fieldId, () => {
      const { mode, formElements } = this.opening.init;
      field.drawAgain();
      if (!this.isPresetting) {
        if (mode === 'edit' && field.object.disabled_on_edit) return;
        field.define({ dirty: true });
      }
      this.form?.answer(field, value, formElements);
    });
  }

  /** Has a composite field change itself. */
  change<Model extends CompositeModel>(fieldId: string, change: (field: Model) => void): void {
    const field = this.getElement(fieldId);
    if (!field || field instanceof FormField) return;
    if (!this.isPresetting) this.getField(fieldId)?.define({ dirty: true });
    this.edit(fieldId, () => change(field as Model));
  }

  private edit(fieldId: string, edit: () => void): void {
    this.atOnce(() => {
      edit();
      if (!this.isPresetting) this.opening.rules?.follow?.(fieldId);
    });
  }

  /** Judges what stands in one of the fields, though it isn't the field's value yet. */
  type(fieldKey: number, text?: string): void {
    const field = this.fields.find(({ key }) => key === fieldKey);
    if (!field) return;
    field.type(text);
    this.publish();
  }

  /** Has an async select load its options. */
  async asyncParams(fieldId: string, query: Query): Promise<void> {
    const field = this.getElement(fieldId);
    if (field instanceof SelectField) await field.asyncParams(query);
  }

  /** Hands the newest state to the owner. Needed only after a change of a field's model itself. */
  publish(): void {
    if (this.isChanging || this.isPresetting) return;
    if (this.form) this.presetting(() => this.opening.rules?.settle?.());
    this.wasShown = true;
    const { context, offset = 'actionable', preOffset } = this.options;
    if (context?.withSubState) context.withSubState(this.getState(), offset, preOffset);
    else this.bus.trigger(events.models.changed);
  }
}
