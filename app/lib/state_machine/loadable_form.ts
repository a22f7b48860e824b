import { events } from '../../context/events';
import { Deferrable } from '../../mixins/deferrable';
import { pageInView } from '../../mixins/page_in_view';
import { endDetour } from '../../mixins/way_back';
import type { Failure } from '../outcome';
import { onceGoneBack, recordOfPage } from '../page_history';
import { isDone, noteDone } from './done_forms';
import { loadFailure, NOT_OPENED } from './failure_messages';
import type { FormOptions, InitOptions } from './form_options';
import { KeptForm } from './kept_form';
import { Opening } from './opening';
import { loadFieldTypes } from './plugins/registry';
import { receivedForm } from './received_form';
import type { FormDefinition } from './types';
import { begunForms, UnsavedAnswers, warningsOf } from './unsaved_answers';

/** Stands for the id in what tells a record. */
const ANY = '\n';
/** How the ids of new entries begin. Existing records can have the same form. */
const NEW = 'new ';

type RecordToOpen = Pick<InitOptions, 'id' | 'type' | 'custId' | 'options'>;

/** Takes a form's definition from the server. All forms share one cache of definitions. */
export abstract class LoadableForm extends Deferrable(KeptForm, { showError: false }) {
  override readonly path = this.options.path;
  /** The form as it stands for each record of which it holds something: half filled in, on its way, or refused. */
  private readonly openings = new Map<string, Opening>();
  private stopAwaitingBack = () => {};

  constructor(options: FormOptions) {
    super(options);
    this.bus.bind(events.forms.typed, (fieldKey, text) => this.type(fieldKey, text));
    this.bus.bind(events.forms.shown, (about) => {
      if (about === this.opening.about) this.comeBack();
    });
  }

  /**
   * Opens the form for a record, as the server describes it now, and puts back what is kept for it. One that is half filled
   * in stays as it is until the record is another one, or another is opened, and one on its way to the server until that
   * has answered.
   */
  async init(given: InitOptions = {}): Promise<void> {
    const init = this.named(given);
    const about = this.aboutOf(init);
    const before = this.openings.get(about);
    if (before && this.goesOn(before, init)) {
      before.init = init;
      this.show(before);
      this.publish();
      return;
    }
    const unsaved = this.answersFor(about);
    const opening = new Opening(init, about, unsaved);
    opening.isLoading = true;
    noteDone(about, false);
    this.show(opening);
    // Its user had signed out, and is back before the answer.
    if (unsaved.underway) {
      this.publish();
      await unsaved.underway;
      if (this.opening !== opening) return;
    }
    const definition = receivedForm(init.data);
    if (definition) await this.receive(definition, opening);
    else await this.ask(opening);
  }

  /** Whether the form was on its way to the server for the record when the app was closed, or its user signed out. */
  wasSending(record: RecordToOpen): boolean {
    const about = this.aboutOf(this.named(record));
    return !this.isOnItsWay(about) && this.answersFor(about).read().isSending === true;
  }

  /** Whether the user has begun to fill in the form for the record, and not sent it. */
  isHalfFilled(record: RecordToOpen): boolean {
    const about = this.aboutOf(record);
    return !this.isOnItsWay(about) && this.answersFor(about).read().answers.length > 0;
  }

  /** The ids of all records for which the form waits to be saved, the latest first. */
  halfFilled(record: RecordToOpen = {}): string[] {
    return begunForms()
      .filter((about) => !this.isOnItsWay(about) && !this.answersFor(about).underway)
      .flatMap((about) => this.idIn(about, record) ?? [])
      .reverse();
  }

  /** Lets go of what was put in for the record, unless that is on its way to the server. */
  dropUnsaved(record: RecordToOpen): void {
    const about = this.aboutOf(record);
    this.drop(this.openings.get(about) ?? new Opening(record, about, this.answersFor(about)));
  }

  /** Shows nothing until the form is opened again. What was put in stays with its record. */
  close(): void {
    if (!this.wasShown) return;
    this.show(new Opening());
    this.publish();
  }

  /**
   * Tells the record, and what the form does with it, from all others. Some are told apart by nothing but the
   * parameters of their request.
   */
  private aboutOf({ id = null, type = '', custId = null, options }: RecordToOpen): string {
    const { submitPath, purpose = '' } = this.options;
    const question = options ? [JSON.stringify(options)] : [];
    return [submitPath, purpose, type, id, custId, ...question].join(' ');
  }

  private idIn(about: string, record: RecordToOpen): string | undefined {
    const [start = '', end = ''] = this.aboutOf({ ...record, id: ANY }).split(ANY);
    const isOne = about.startsWith(start) && about.endsWith(end);
    return isOne ? about.slice(start.length, about.length - end.length) : undefined;
  }

  /** A new entry is the one that its page is about, or else one that waits to be saved. Any other is one of its own. */
  private named<Record extends RecordToOpen>(record: Record): Record {
    if (record.id !== null) return record;
    const { about } = recordOfPage() ?? {};
    const shown = about && !isDone(about) ? this.idIn(about, record) : undefined;
    const begun = [shown, ...this.halfFilled(record)].find((id) => id?.startsWith(NEW));
    return { ...record, id: begun ?? `${NEW}${Math.random()}` };
  }

  private isOnItsWay(about: string): boolean {
    return this.openings.get(about)?.submission !== undefined;
  }

  private goesOn(opening: Opening, { subject }: InitOptions): boolean {
    const { isBegun, unsaved, init, about } = opening;
    if (isUnderway(opening)) return true;
    // Others may have changed the record meanwhile.
    if (!isBegun || init.isOnServer) return false;
    if (!this.options.keeps || unsaved?.read().isAwaited) {
      return JSON.stringify(subject) === JSON.stringify(init.subject);
    }
    // A page that opens its form by itself asks for it each time, and begins anew unless the app had led away from it.
    return recordOfPage()?.about === about && (init.subject !== undefined || endDetour(about));
  }

  /** What was put in for a record. */
  private answersFor(about: string): UnsavedAnswers {
    return new UnsavedAnswers(about, this.options.keeps === 'forVisit');
  }

  private show(opening: Opening): void {
    const { isBegun, about } = this.opening;
    // Of a record that was only looked at there is nothing to keep. Answers that are kept until they are saved are put back
    // onto the record as it is by then.
    const isKept = isBegun && this.options.keeps !== undefined;
    if (!isKept && !isUnderway(this.opening)) this.openings.delete(about);
    if (opening.about) this.openings.set(opening.about, opening);
    this.opening = opening;
    this.awaitBack();
  }

  private drop(opening: Opening): void {
    if (opening.submission) return;
    this.end(opening);
    // Whoever comes back to a page of the same record must find it gone there, and not a form that takes no answers.
    if (this.opening === opening) this.publish();
  }

  protected end(opening: Opening): void {
    opening.isOver = true;
    this.openings.delete(opening.about);
    opening.unsaved?.forget();
  }

  private async ask(opening: Opening): Promise<void> {
    const { custId = null, type, options, failure, load } = opening.init;
    const { keeps, pages } = this.options;
    const isPageOpen = pageInView(pages);
    this.publish();
    const purpose = options?.purpose ?? type ?? this.options.purpose;
    const query = { ...options, purpose, ...(custId === null ? {} : { cust_id: custId }) };
    // What the server says of a record may have changed since it was last looked at.
    const cache = keeps === undefined && custId === null && options === undefined;
    const answer = await (load?.() ?? this.indexAt<unknown>(this.path, query, { cache }));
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
    const { unsaved, init } = this.opening;
    if (!unsaved) return;
    const before = unsaved.read();
    // Once the server has taken the values, the record has changed by them.
    const isChanged = init.isOnServer === true && !unsaved.isFor(this.contents) && !before.accepted;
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

  /** The form is shown once more as its user had left it. */
  protected comeBack(): void {
    this.awaitBack();
  }

  /**
   * Whoever goes back from the form wants to hear no more of what was put in, unless that is on its way, or the form
   * keeps it until it is saved. Where the form could not be opened, it is still waiting for its user.
   */
  private awaitBack(): void {
    this.stopAwaitingBack();
    const { keeps, pages } = this.options;
    if (!keeps) return;
    const { opening } = this;
    this.stopAwaitingBack = onceGoneBack(() => {
      if (pages?.test(location.hash)) this.awaitBack();
      else if (opening.form && !this.bus.closed.aborted) this.drop(opening);
    });
  }
}

/** It is on its way to the server, or something is on its way into it, such as a picture that the phone has yet to read. */
const isUnderway = ({ submission, accepted, form }: Opening): boolean =>
  submission !== undefined || accepted !== undefined || (form?.coming.length ?? 0) > 0;
