import { events } from '../../context/events';
import { Deferrable } from '../../mixins/deferrable';
import { FormField } from '../forms/form_field';
import { isEmpty } from '../util';
import { EditableForm } from './editable_form';
import { loadFailure, NOT_OPENED } from './failure_messages';
import { forgetWithUser } from './forget_with_user';
import type { FormOptions, InitOptions } from './form_options';
import { loadCompositeTypes } from './plugins/composite_types';
import type { CompositeModel } from './plugins/registry';
import { receivedForm } from './received_form';
import type { FormDefinition } from './types';
import { UnsavedAnswers, warningsOf } from './unsaved_answers';

/** Takes a form's definition from the server. All forms share one cache of definitions. */
export abstract class LoadableForm extends Deferrable(EditableForm) {
  override readonly path = this.options.path;
  private identity: string | undefined;
  /** The newest load; the answer to any other is late. */
  private load: symbol | undefined;
  /** Of the record that the form was opened for. */
  protected unsaved: UnsavedAnswers | undefined;

  constructor(options: FormOptions) {
    super(options);
    forgetWithUser(this.bus, this);
  }

  protected get isBusy(): boolean {
    return this.load !== undefined;
  }

  /** Loads the definition, unless the form is already half filled in for the same record. */
  async init(init: InitOptions = {}): Promise<void> {
    const { id = null, type, custId = null, mode, options, failure, data } = init;
    const { noCache = false } = this.options;
    const identity = `${type ?? ''}${id}`;
    if (!noCache && identity === this.identity && this.fields.length > 0) return;

    const load = Symbol(identity);
    if (identity !== this.identity) this.leaveRecord();
    this.clear();
    this.identity = identity;
    this.custId = custId;
    this.mode = mode;
    const { submitPath, purpose: ownPurpose = '' } = this.options;
    if (!noCache) this.unsaved = new UnsavedAnswers(`${submitPath} ${ownPurpose} ${identity}`);
    this.load = load;
    if (data && !isEmpty(data)) return this.receive(data, load);

    this.publish();
    const purpose = options?.purpose ?? type ?? this.options.purpose;
    const query = { ...options, purpose, ...(custId === null ? {} : { cust_id: custId }) };
    const answer = await this.indexAt<unknown>(this.path, query, { cache: !noCache });
    if (this.load !== load) return;

    const definition = answer.ok && receivedForm(answer.value);
    if (definition) return this.receive(definition, load);
    this.load = undefined;
    // The next try must not find the same answer in the cache.
    if (answer.ok) this._flushCache();
    this.failed = true;
    this.publish();
    const message = answer.ok ? NOT_OPENED : loadFailure(answer);
    if (message) this.bus.trigger(events.ui.alert, message, 'Info', failure);
    else failure?.();
  }

  /** Takes what the user put into a field, and keeps it until the form is saved. */
  answer(fieldId: string, value: unknown): void {
    this.autoSave(fieldId, value);
    this.unsaved?.keep(fieldId, value);
  }

  /** Puts in what the user had put in before the app was closed. */
  takeUpUnsaved(): void {
    for (const { fieldId, value, isFile } of this.unsaved?.read().answers ?? []) {
      const field = this.getElement(fieldId);
      if (isFile) continue;
      if (field && 'putDraft' in field) field.putDraft?.(value);
      else this.autoSave(fieldId, value);
    }
  }

  /** Makes the form as new. A submission that is on its way still tells how it ended. */
  reset(): void {
    if (!this.wasShown) return;
    this.leaveRecord();
    this.clear();
    this.publish();
  }

  /** Leaves nothing of one user's form to the next. */
  forget(): void {
    this.dropAnswers();
    // The same user finds it again.
    this.unsaved = undefined;
    this.identity = undefined;
    this.reset();
  }

  /** Has a composite field change itself, and keeps what came of it until the form is saved. */
  change<Model extends CompositeModel>(fieldId: string, change: (field: Model) => void): void {
    const field = this.getElement(fieldId);
    if (!field || field instanceof FormField) return;
    change(field as Model);
    if (field.getDraft) this.unsaved?.keep(fieldId, field.getDraft());
    this.publish();
  }

  /** Takes the definition as soon as the models of its composite fields are there. */
  private async receive(definition: FormDefinition, load: symbol): Promise<void> {
    const types = loadCompositeTypes(definition);
    if (types) {
      this.publish();
      await types.catch(() => console.warn('Some fields of the form could not be loaded'));
      if (this.load !== load) return;
    }
    this.load = undefined;
    this.take(definition);
  }

  protected take(definition: FormDefinition): void {
    this.compile(definition);
    this.takeUpUnsaved();
    const warnings = this.unsaved ? warningsOf(this.unsaved.read()) : [];
    for (const warning of warnings) this.bus.trigger(events.ui.alert, warning, 'Info');
  }

  /** What is on its way to the server may still come back. */
  private leaveRecord(): void {
    if (!this.isBusy) this.unsaved?.forget();
  }

  private clear(): void {
    this.form = undefined;
    this.definition = undefined;
    this.load = undefined;
    this.failed = false;
  }
}
