import { perUser } from '../../context/present_user';
import { readList, windowStorage } from '../storage';

const KEY = 'forms.done';
/** The history leads back no further than that. */
const REMEMBERED = 50;

/** A restart finds them in the storage, as far as that had room for them. */
const doneForms = perUser(() => ({ latest: readList<string>(windowStorage, KEY) }));

/** Whether the form was saved for its record, and not opened for it once more since. */
export const isDone = (about: string): boolean => doneForms().latest.includes(about);

/** Remembers that of a form, for when the history leads back to it: what is done must not be done again. */
export function noteDone(about: string, done: boolean): void {
  if (isDone(about) === done) return;
  const forms = doneForms();
  const others = forms.latest.filter((other) => other !== about);
  forms.latest = done ? [...others, about].slice(-REMEMBERED) : others;
  windowStorage.setItem(KEY, JSON.stringify(forms.latest));
}
