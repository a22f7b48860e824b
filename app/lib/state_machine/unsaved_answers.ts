import { perUser } from '../../context/present_user';
import { isSomebodyElse, presentIdentity, userOfPhone } from '../../context/session';
import { deviceStorage, type KeyValueStorage, memoryStorage, readJson, withMemory } from '../storage';

/** Values that the server has taken, while their files are still missing. */
export interface AcceptedValues {
  readonly values: string;
  readonly answer: Readonly<Record<string, unknown>>;
}

interface Answer {
  readonly fieldId: string;
  readonly value?: unknown;
  /** Files can't be kept, only that there were some. */
  readonly isFile?: boolean;
  /** Rules of the form went by it, so that it counts even if it was changed at once. */
  readonly isDecisive?: boolean;
}

/** What was put into a form and isn't saved yet. */
interface Unsaved {
  /** In the order in which they were given. Of a text that is being typed, there is the last state alone. */
  readonly answers: readonly Answer[];
  /** It was on its way to the server. */
  readonly isSending?: boolean;
  /** It could not be saved while its user was elsewhere, and waits for them. */
  readonly isAwaited?: boolean;
  readonly accepted?: AcceptedValues;
  /** The record as the server had it when the user began to change it. */
  readonly record?: string;
}

/** Outlasts a session, for when its user signs in again. */
export const UNSAVED_ANSWERS = 'unsaved_answers';
/** Forms that nobody came back to make room for others. */
const KEPT_FORMS = 50;
const NOTHING: Unsaved = { answers: [] };
/** Milliseconds without a letter after which what was typed is written: the phone's storage is slow. */
const PAUSE = 300;

/** What is typed as another employee is not the user's own, and is there until the user switches back. */
const ownPlace = perUser(() => (isSomebodyElse() ? memoryStorage() : withMemory(deviceStorage)));

/**
 * By user and form, and then by field. Files can't be written, but are there for as long as the app runs, also for who
 * has to sign in again.
 */
const files = new Map<string, Map<string, unknown>>();
/** Forms on their way to the server, by user and form. Each settles once it is known what became of it. */
const underway = new Map<string, Promise<void>>();

let typedInto: UnsavedAnswers | undefined;
let pause: ReturnType<typeof setTimeout> | undefined;

/** Writes at once what waits for a pause, for when the app may be closed. */
export function writeUnsavedAnswers(): void {
  clearTimeout(pause);
  typedInto?.writeTyped();
  typedInto = undefined;
}

/** The forms that were begun and aren't saved, the latest last. */
export function begunForms(): string[] {
  writeUnsavedAnswers();
  return Object.keys(keptIn(ownPlace()));
}

/** Keeps the answers of one form until they are saved, whatever its user does meanwhile. */
export class UnsavedAnswers {
  private typed: readonly Answer[] = [];
  private record: string | undefined;
  /** They stay with the user who has begun them, whoever it is by the time that they are saved. */
  private readonly storage: KeyValueStorage = ownPlace();
  private readonly user = userOfPhone();
  private readonly place: string;
  /** What is there for the visit alone. It outlasts that only while it is on its way, or awaited. */
  private ofVisit: Unsaved | undefined;

  constructor(
    /** The form and the record that it is about. */
    private readonly form: string,
    private readonly isForVisit = false,
  ) {
    this.place = `${presentIdentity()} ${form}`;
  }

  /** Settles once they are no longer on their way. Whoever has sent them may have signed out since, and be back. */
  get underway(): Promise<void> | undefined {
    return underway.get(this.place);
  }

  follow(answered: Promise<void>): void {
    const settled = answered.finally(() => underway.delete(this.place)).catch(() => {});
    underway.set(this.place, settled);
  }

  read(): Unsaved {
    writeUnsavedAnswers();
    const unsaved = this.ofVisit ?? readable(keptIn(this.storage)[this.form]) ?? NOTHING;
    const held = files.get(this.place);
    const answers = unsaved.answers.map((answer) => {
      const { fieldId, isFile } = answer;
      return isFile && held?.has(fieldId) ? { fieldId, value: held.get(fieldId) } : answer;
    });
    return { ...unsaved, answers };
  }

  keep(fieldId: string, value: unknown, isDecisive = false): void {
    if (typedInto !== this) writeUnsavedAnswers();
    typedInto = this;
    const isFile = holdsFiles(value);
    this.typed = withAnswer(this.typed, isFile ? { fieldId, isFile } : { fieldId, value, isDecisive });
    if (isFile) files.set(this.place, new Map(files.get(this.place)).set(fieldId, value));
    clearTimeout(pause);
    pause = setTimeout(writeUnsavedAnswers, PAUSE);
  }

  writeTyped(): void {
    this.change((unsaved = NOTHING) => {
      const answers = this.typed.reduce(withAnswer, unsaved.answers);
      return { ...unsaved, answers, ...(this.record !== undefined && { record: this.record }) };
    });
    this.typed = [];
  }

  /** Remembers how far the answers have come on their way to the server. */
  note(progress: Pick<Unsaved, 'isSending' | 'isAwaited' | 'accepted'>): void {
    writeUnsavedAnswers();
    this.change((unsaved = NOTHING) => {
      const noted = { ...unsaved, ...progress };
      return noted.isSending || noted.accepted || noted.answers.length > 0 ? noted : undefined;
    });
  }

  /**
   * Compares the record, as the server has it now, with the one that the answers were given to. From the first answer
   * on, it's this one.
   */
  isFor(record: string): boolean {
    const { record: before = record } = this.read();
    this.record = record;
    return before === record;
  }

  forget(): void {
    files.delete(this.place);
    writeUnsavedAnswers();
    this.change(() => undefined);
  }

  private change(change: (unsaved: Unsaved | undefined) => Unsaved | undefined): void {
    // Whoever has signed in since has answers of their own there.
    if (this.user !== userOfPhone()) return;
    const { [this.form]: before, ...others } = keptIn(this.storage);
    const unsaved = change(this.ofVisit ?? readable(before));
    const lasts = !this.isForVisit || unsaved?.isSending || unsaved?.isAwaited;
    this.ofVisit = lasts ? undefined : unsaved;
    const after = lasts ? unsaved : undefined;
    if (after === before) return;
    const forms = [...Object.entries(others), ...(after ? [[this.form, after]] : [])];
    if (forms.length === 0) this.storage.removeItem(UNSAVED_ANSWERS);
    else this.storage.setItem(UNSAVED_ANSWERS, JSON.stringify(Object.fromEntries(forms.slice(-KEPT_FORMS))));
  }
}

/** What the user has to know who finds the answers again, or doesn't since the record has changed. */
export function warningsOf({ answers, isSending, accepted }: Unsaved, isChanged: boolean): string[] {
  if (isChanged) return [isSending ? MAYBE_CHANGED_BY_USER : CHANGED];
  const lacksFiles = answers.some(({ isFile }) => isFile);
  if (accepted && lacksFiles) return [FILES_MISSING];
  // Whoever sent it had signed out before they could follow.
  if (accepted) return isSending && answers.some(({ value }) => holdsFiles(value)) ? [FILES_WAIT] : [];
  return [...(isSending ? [MAYBE_SAVED] : []), ...(lacksFiles ? [FILES_LOST] : [])];
}

const MAYBE_SAVED =
  'The app was closed before it knew whether this was saved. Make sure that it was not before you save it again.';

const FILES_MISSING = 'This is saved, but its files are not. Add them again, and save once more.';
const FILES_WAIT = 'This is saved, but its files are not. Save once more to send them.';
const FILES_LOST = 'Add your files again. They were not kept when the app was closed.';

const CHANGED =
  'This has been changed on the server since you began to edit it. What you had put in is not there any more.';
const MAYBE_CHANGED_BY_USER =
  'The app was closed before it knew whether this was saved. What you see is what is saved now.';

const keptIn = (storage: KeyValueStorage) =>
  readJson<Readonly<Record<string, Unsaved>>>(storage, UNSAVED_ANSWERS, {});

function withAnswer(answers: readonly Answer[], next: Answer): readonly Answer[] {
  const isOutdated = (answer: Answer) =>
    answer.fieldId === next.fieldId && (answer.isFile || (answer === answers.at(-1) && !answer.isDecisive));
  return [...answers.filter((answer) => !isOutdated(answer)), next];
}

const readable = (unsaved: Unsaved | undefined) => (Array.isArray(unsaved?.answers) ? unsaved : undefined);

const holdsFiles = (value: unknown): boolean =>
  Array.isArray(value) && value.some((item) => item instanceof Blob);
