import { events } from '../../context/events';
import { Deferrable } from '../../mixins/deferrable';
import { pageInView } from '../../mixins/page_in_view';
import type { Failure } from '../outcome';
import { onceGoneBack } from '../page_history';
import { loadFailure, NOT_OPENED } from './failure_messages';
import type { FormOptions, InitOptions } from './form_options';
import { KeptForm } from './kept_form';
import { Opening, type RecordOfForm } from './opening';
import { loadFieldTypes } from './plugins/registry';
import { receivedForm } from './received_form';
import { noteRecordInForm } from './record_in_form';
import type { FormDefinition } from './types';
import { begunForms, UnsavedAnswers, warningsOf } from './unsaved_answers';

/** Stands for the id in the key of a record. */
const ANY = '\n';

type RecordToOpen = Pick<InitOptions, 'id' | 'type' | 'custId' | 'options'>;

/** Takes a form's definition from the server. All forms share one cache of definitions. */
export abstract class LoadableForm extends Deferrable(KeptForm, { showError: false }) {
  override readonly path = this.options.path;
  /**
   * Forms on their way to the server, by record. One that fails there once its user has gone on stays until it is
   * saved, or its user goes back from it: whoever opens the record finds it.
   */
  protected readonly outgoing = new Map<string, Opening>();
  private readonly answers = new Map<string, UnsavedAnswers>();
  private stopAwaitingBack = () => {};

  constructor(options: FormOptions) {
    super(options);
    this.bus.bind(events.forms.typed, (fieldKey, text) => this.type(fieldKey, text));
  }

  /** Loads the definition, unless the form is half filled in for the same record already, or being saved. */
  async init(init: InitOptions = {}): Promise<void> {
    const { custId = null, mode, formElements, data, isOnServer, reopen } = init;
    const key = this.keyOf(init);
    noteRecordInForm(init.id);
    const before = this.outgoing.get(key);
    if (before) {
      this.comeBackTo(before);
      return;
    }
    if (key === this.opening.record.key && this.fields.length > 0 && !this.options.noCache) return;

    const unsaved = this.answersFor(key);
    const opening = new Opening({ key, custId, mode, formElements, unsaved, isOnServer, reopen });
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
    return !this.isOnItsWay(key) && this.answersFor(key).read().isSending === true;
  }

  /** Whether the user has begun to fill in the form for the record, and not sent it. */
  isHalfFilled(record: RecordToOpen): boolean {
    const key = this.keyOf(record);
    return !this.isOnItsWay(key) && this.answersFor(key).read().answers.length > 0;
  }

  /** The ids of all records for which that is so, the latest first. */
  halfFilled(record: Omit<RecordToOpen, 'id'> = {}): string[] {
    const [start = '', end = ''] = this.keyOf({ ...record, id: ANY }).split(ANY);
    return begunForms()
      .filter((key) => key.startsWith(start) && key.endsWith(end) && !this.isOnItsWay(key))
      .map((key) => key.slice(start.length, key.length - end.length))
      .reverse();
  }

  /** Lets go of what was put in for the record, unless that is on its way to the server. */
  dropUnsaved(record: RecordToOpen): void {
    const key = this.keyOf(record);
    this.drop({ key, unsaved: this.answersFor(key) });
  }

  /** Makes the form as new. Whoever comes back to a record that is on its way to the server finds it so. */
  reset(): void {
    if (!this.wasShown) return;
    this.drop(this.opening.record);
    this.opening = new Opening();
    this.publish();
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

  private isOnItsWay(key: string): boolean {
    return this.outgoing.get(key)?.submission !== undefined;
  }

  /** What was put in for a record. */
  private answersFor(key: string): UnsavedAnswers {
    const { noCache = false, outlastsInterruption = !noCache } = this.options;
    const answers = this.answers.get(key) ?? new UnsavedAnswers(key, outlastsInterruption);
    this.answers.set(key, answers);
    return answers;
  }

  private drop({ key = '', unsaved }: Pick<RecordOfForm, 'key' | 'unsaved'>): void {
    if (this.isOnItsWay(key)) return;
    this.outgoing.delete(key);
    unsaved?.forget();
  }

  /** Shows a form that was left while it was on its way. */
  private comeBackTo(opening: Opening): void {
    if (opening === this.opening) return;
    this.opening = opening;
    this.awaitBack();
    this.publish();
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
    const isChanged = isOnServer === true && !unsaved.isFor(this.contents);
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

  /**
   * Whoever goes back from the form wants to hear no more of what was put in, unless that is on its way. Where the form
   * could not be opened, it is still waiting for its user.
   */
  private awaitBack(): void {
    this.stopAwaitingBack();
    const { noCache, pages } = this.options;
    if (!noCache) return;
    const { opening } = this;
    this.stopAwaitingBack = onceGoneBack(() => {
      if (pages?.test(location.hash)) this.awaitBack();
      else if (opening.form && !this.bus.closed.aborted) this.drop(opening.record);
    });
  }
}
