import { currentSession } from '../../context/request_hook';
import { deviceStorage, readJson } from '../storage';

/** Values that the server has taken, while their files are still missing. */
export interface AcceptedValues {
  readonly values: string;
  readonly answer: Readonly<Record<string, unknown>>;
}

/** What was put into a form and isn't saved yet. */
interface Unsaved {
  /** Each field's last answer, in the order in which they were given. Files can't be kept, only that there were. */
  readonly answers: readonly {
    readonly fieldId: string;
    readonly value?: unknown;
    readonly isFile?: boolean;
  }[];
  /** It was on its way to the server. */
  readonly isSending?: boolean;
  readonly accepted?: AcceptedValues;
}

/** Outlasts a session, for when its user signs in again. */
export const UNSAVED_ANSWERS = 'unsaved_answers';
/** Forms that nobody came back to make room for others. */
const KEPT_FORMS = 10;
const NOTHING: Unsaved = { answers: [] };

/** Keeps the answers of one form on the phone until they are saved, in case the app is closed before. */
export class UnsavedAnswers {
  /** The form and the record that it is about. */
  constructor(private readonly form: string) {}

  read(): Unsaved {
    return (!isSomebodyElse() && readable(kept()[this.form])) || NOTHING;
  }

  keep(fieldId: string, value: unknown): void {
    const answer = holdsFiles(value) ? { fieldId, isFile: true } : { fieldId, value };
    this.change((unsaved = NOTHING) => {
      const others = unsaved.answers.filter((other) => other.fieldId !== fieldId);
      return { ...unsaved, answers: [...others, answer] };
    });
  }

  /** Remembers how far the answers have come on their way to the server. */
  note(progress: Pick<Unsaved, 'isSending' | 'accepted'>): void {
    this.change((unsaved) => unsaved && { ...unsaved, ...progress });
  }

  forget(): void {
    this.change(() => undefined);
  }

  private change(change: (unsaved: Unsaved | undefined) => Unsaved | undefined): void {
    if (isSomebodyElse()) return;
    const { [this.form]: before, ...others } = kept();
    const after = change(readable(before));
    if (after === before) return;
    const forms = [...Object.entries(others), ...(after ? [[this.form, after]] : [])];
    deviceStorage.setItem(UNSAVED_ANSWERS, JSON.stringify(Object.fromEntries(forms.slice(-KEPT_FORMS))));
  }
}

/** What the user has to know who finds the answers again. */
export function warningsOf({ answers, isSending, accepted }: Unsaved): string[] {
  if (accepted) return ['This is saved, but its files are not. Add them again, and save once more.'];
  return [
    ...(isSending ? [MAYBE_SAVED] : []),
    ...(answers.some(({ isFile }) => isFile)
      ? ['Add your files again. They were not kept when the app was closed.']
      : []),
  ];
}

const MAYBE_SAVED =
  'The app was closed before it knew whether this was saved. Make sure that it was not before you save it again.';

const kept = () => readJson<Readonly<Record<string, Unsaved>>>(deviceStorage, UNSAVED_ANSWERS, {});

const readable = (unsaved: Unsaved | undefined) => (Array.isArray(unsaved?.answers) ? unsaved : undefined);

/** What is typed as another employee is not the user's own. */
const isSomebodyElse = (): boolean => Boolean(currentSession()?.impersonatedUser);

const holdsFiles = (value: unknown): boolean =>
  Array.isArray(value) && value.some((item) => item instanceof Blob);
