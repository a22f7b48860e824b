import { perUser } from '../../context/present_user';
import { windowStorage } from '../../context/window_storage';
import { readList, withMemory } from '../storage';

const KEY = 'forms.done';
/** The history leads back no further than that. */
const REMEMBERED = 50;

/** A restart finds them there, as far as there was room for them. */
const storage = perUser(() => withMemory(windowStorage));
const doneForms = () => readList<string>(storage(), KEY);

/** Whether the form was saved for its record, and not opened for it once more since. */
export const isDone = (about: string): boolean => doneForms().includes(about);

/** Remembers that of a form, for when the history leads back to it: what is done must not be done again. */
export function noteDone(about: string, done: boolean): void {
  if (isDone(about) === done) return;
  const others = doneForms().filter((other) => other !== about);
  storage().setItem(KEY, JSON.stringify(done ? [...others, about].slice(-REMEMBERED) : others));
}
