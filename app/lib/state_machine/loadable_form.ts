import { events } from '../../context/events';
import { Deferrable } from '../../mixins/deferrable';
import type { Failure } from '../outcome';
import { loadFailure, NOT_OPENED } from './failure_messages';
import { forgetWithUser } from './forget_with_user';
import type { FormOptions, InitOptions } from './form_options';
import { KeptForm } from './kept_form';
import { Opening } from './opening';
import { pageInView } from './page_in_view';
import { loadCompositeTypes } from './plugins/composite_types';
import { receivedForm } from './received_form';
import type { FormDefinition } from './types';
import { UnsavedAnswers, warningsOf } from './unsaved_answers';

type RecordToOpen = Pick<InitOptions, 'id' | 'type' | 'custId' | 'options'>;

/** Takes a form's definition from the server. All forms share one cache of definitions. */
export abstract class LoadableForm extends Deferrable(KeptForm) {
  override readonly path = this.options.path;
  /** Forms that the user left while they were being saved, by record. Should that fail, nothing of them is lost. */
  protected readonly left = new Map<string, Opening>();

  constructor(options: FormOptions) {
    super(options);
    forgetWithUser(this.bus, this);
  }

  /** Loads the definition, unless the form is half filled in for the same record already, or being saved. */
  async init(init: InitOptions = {}): Promise<void> {
    const { custId = null, mode, data } = init;
    const { noCache = false } = this.options;
    const key = this.keyOf(init);
    const isSameRecord = key === this.opening.record.key;
    if (isSameRecord && this.fields.length > 0 && (!noCache || this.isSending)) return;

    if (!isSameRecord) this.leaveRecord();
    const before = this.left.get(key);
    if (before) {
      this.left.delete(key);
      this.opening = before;
      this.publish();
      return;
    }

    const unsaved = noCache ? undefined : new UnsavedAnswers(key);
    const opening = new Opening({ key, custId, mode, unsaved });
    opening.isLoading = true;
    this.opening = opening;
    const given = receivedForm(data);
    if (given) await this.receive(given, opening);
    else await this.ask(init, opening);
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

  /** Makes the form as new. A submission that is on its way still tells how it ended. */
  reset(): void {
    if (!this.wasShown) return;
    if (!this.options.noCache) this.leaveRecord();
    this.opening = new Opening();
    this.publish();
  }

  /** Leaves nothing of one user's form to the next. */
  forget(): void {
    this.dropAnswers();
    this.left.clear();
    // The same user finds again what was not saved.
    this.opening = new Opening();
    if (this.wasShown) this.publish();
  }

  /**
   * Tells the record, and what the form does with it, from all others. Some forms that start over each time are told
   * apart by nothing but the parameters of their request.
   */
  private keyOf({ id = null, type = '', custId = null, options }: RecordToOpen): string {
    const { submitPath, purpose = '', noCache } = this.options;
    const question = noCache ? [JSON.stringify(options)] : [];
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

  /** Takes the definition as soon as the models of its composite fields are there. */
  private async receive(definition: FormDefinition, opening: Opening): Promise<void> {
    const types = loadCompositeTypes(definition);
    if (types) {
      this.publish();
      await types.catch(() => console.warn('Some fields of the form could not be loaded'));
      if (this.opening !== opening) return;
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
    this.takeUpUnsaved();
    const warnings = this.unsaved ? warningsOf(this.unsaved.read()) : [];
    for (const warning of warnings) this.bus.trigger(events.ui.alert, warning, 'Info');
  }

  private leaveRecord(): void {
    const { form, record } = this.opening;
    if (this.isSending && record.key) this.left.set(record.key, this.opening);
    // What nobody has seen yet is still waiting for its user.
    else if (form) record.unsaved?.forget();
  }
}
