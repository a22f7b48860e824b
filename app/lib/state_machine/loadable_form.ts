import { events } from '../../context/events';
import { Deferrable } from '../../mixins/deferrable';
import type { Failure } from '../outcome';
import { onceGoneBack } from '../page_history';
import { joinAllForms } from './all_forms';
import { loadFailure, NOT_OPENED } from './failure_messages';
import type { FormOptions, InitOptions } from './form_options';
import { KeptForm } from './kept_form';
import { Opening } from './opening';
import { pageInView } from './page_in_view';
import { loadFieldTypes } from './plugins/registry';
import { receivedForm } from './received_form';
import { noteRecordInForm } from './record_in_form';
import type { FormDefinition } from './types';
import { UnsavedAnswers, warningsOf } from './unsaved_answers';

type RecordToOpen = Pick<InitOptions, 'id' | 'type' | 'custId' | 'options'>;

/** Takes a form's definition from the server. All forms share one cache of definitions. */
export abstract class LoadableForm extends Deferrable(KeptForm) {
  override readonly path = this.options.path;
  /** Forms that the user left while they were being saved, by record. Should that fail, nothing of them is lost. */
  protected readonly left = new Map<string, Opening>();
  private stopAwaitingBack = () => {};

  constructor(options: FormOptions) {
    super(options);
    joinAllForms(this.bus, this);
  }

  /** Loads the definition, unless the form is half filled in for the same record already, or being saved. */
  async init(init: InitOptions = {}): Promise<void> {
    const { custId = null, mode, formElements, data, isOnServer } = init;
    const { noCache = false, outlastsInterruption = !noCache } = this.options;
    const key = this.keyOf(init);
    const isSameRecord = key === this.opening.record.key;
    noteRecordInForm(init.id);
    if (isSameRecord && this.fields.length > 0 && (!noCache || this.isSending)) return;

    if (!isSameRecord || noCache) this.leaveRecord();
    const before = this.left.get(key);
    if (before) {
      this.left.delete(key);
      this.opening = before;
      this.awaitBack();
      this.publish();
      return;
    }

    const unsaved = new UnsavedAnswers(key, outlastsInterruption);
    const opening = new Opening({ key, custId, mode, formElements, unsaved, isOnServer });
    opening.isLoading = true;
    this.opening = opening;
    this.awaitBack();
    const given = receivedForm(data);
    if (given) await this.receive(given, opening);
    else await this.ask(init, opening);
  }

  /** Whether the form was on its way to the server for the record when the app was closed. */
  wasSending(record: RecordToOpen): boolean {
    const key = this.keyOf(record);
    return !this.left.has(key) && new UnsavedAnswers(key).read().isSending === true;
  }

  /** Whether the user was filling in the form for the record when the app was closed. */
  isHalfFilled(record: RecordToOpen): boolean {
    const key = this.keyOf(record);
    return !this.left.has(key) && new UnsavedAnswers(key).read().answers.length > 0;
  }

  /** Has no restart bring back what was put in for the record, unless that is on its way to the server. */
  dropUnsaved(record: RecordToOpen): void {
    const key = this.keyOf(record);
    if (!this.left.has(key)) new UnsavedAnswers(key).forget();
  }

  /** Makes the form as new. Whoever comes back to a record that is on its way to the server finds it so. */
  reset(): void {
    if (!this.wasShown) return;
    this.leaveRecord();
    this.close();
  }

  /** Makes the form as new, also for a record that is on its way. That still tells how it ended. */
  close(): void {
    if (!this.wasShown) return;
    this.opening = new Opening();
    this.publish();
  }

  /** Leaves nothing of one user's form to the next. */
  forget(): void {
    this.dropAnswers();
    this.left.clear();
    this.stopAwaitingBack();
    // The same user finds again what was not saved.
    this.opening = new Opening();
    if (this.wasShown) this.publish();
  }

  /**
   * Tells the record, and what the form does with it, from all others. Some are told apart by nothing but the
   * parameters of their request.
   */
  private keyOf({ id = null, type = '', custId = null, options }: RecordToOpen): string {
    const { submitPath, purpose = '' } = this.options;
    const question = options ? [JSON.stringify(options)] : [];
    return [submitPath, purpose, type, id, custId, ...question].join(' ');
  }

  /** The form itself, as opposed to a draft of it, is on its way to the server. */
  private get isSending(): boolean {
    return this.opening.submission?.isDraft === false;
  }

  private async ask(init: InitOptions, opening: Opening): Promise<void> {
    const { custId = null, type, options, failure, load } = init;
    const isPageOpen = pageInView(this.options.pages);
    this.publish();
    const purpose = options?.purpose ?? type ?? this.options.purpose;
    const query = { ...options, purpose, ...(custId === null ? {} : { cust_id: custId }) };
    const answer = await (load?.() ??
      this.indexAt<unknown>(this.path, query, { cache: !this.options.noCache }));
    if (this.opening !== opening) return;

    const definition = answer.ok && receivedForm(answer.value);
    if (definition) return this.receive(definition, opening);
    // The next try must not find the same answer in the cache.
    if (answer.ok) this._flushCache();
    this.fail(opening, answer.ok ? undefined : answer, () => {
      if (this.opening === opening && isPageOpen()) failure?.();
    });
  }

  private fail(opening: Opening, reason: Failure | undefined, next: () => void): void {
    opening.isLoading = false;
    opening.error = reason ? loadFailure(reason) : NOT_OPENED;
    this.publish();
    if (opening.error && !this.options.showsErrors) {
      this.bus.trigger(events.ui.alert, opening.error, 'Info', next);
    } else next();
  }

  /** Takes the definition as soon as the types of its fields are there. */
  private async receive(definition: FormDefinition, opening: Opening): Promise<void> {
    const types = loadFieldTypes(definition);
    if (types) {
      this.publish();
      const areThere = await types;
      if (this.opening !== opening) return;
      if (!areThere) return this.fail(opening, undefined, () => {});
    }
    opening.isLoading = false;
    try {
      this.take(definition);
    } catch (error) {
      if (!opening.form) opening.error = NOT_OPENED;
      this.publish();
      throw error;
    }
  }

  protected take(definition: FormDefinition): void {
    this.compile(definition);
    const { unsaved, isOnServer } = this.opening.record;
    if (!unsaved) return;
    const before = unsaved.read();
    const isChanged = isOnServer === true && !unsaved.isFor(startValuesOf(definition));
    if (isChanged) unsaved.forget();
    this.takeUpUnsaved();
    // Without answers there is nothing else to remember.
    if (before.answers.length === 0) unsaved.forget();
    // Whoever has heard it, and goes on, is interrupted like anybody else the next time.
    const heard = () => unsaved.note({ isSending: false });
    for (const warning of warningsOf(before, isChanged)) {
      this.bus.trigger(events.ui.alert, warning, 'Info', heard);
    }
  }

  private leaveRecord(): void {
    const { form, record } = this.opening;
    if (this.isSending && record.key) {
      this.left.set(record.key, this.opening);
      return;
    }
    // What nobody has seen yet is still waiting for its user.
    if (!form) return;
    // Who may only have been interrupted has heard at least how the last submission ended.
    if (this.startsOverOnceLeft) record.unsaved?.note({ isSending: false });
    else record.unsaved?.forget();
  }

  /**
   * Whoever goes back from the form wants to hear no more of what was put in, unless that is on its way. Where the form
   * could not be opened, it is still waiting for its user.
   */
  private awaitBack(): void {
    this.stopAwaitingBack();
    if (!this.startsOverOnceLeft) return;
    const { opening } = this;
    this.stopAwaitingBack = onceGoneBack(() => {
      if (opening.form && !opening.submission) opening.record.unsaved?.forget();
    });
  }

  private get startsOverOnceLeft(): boolean {
    return this.options.noCache === true && this.options.outlastsInterruption === true;
  }
}

const startValuesOf = ({ definitions = [] }: FormDefinition): string =>
  JSON.stringify(definitions.map(({ id, value }) => [id, value]));
