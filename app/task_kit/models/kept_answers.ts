import { deviceStorage } from '../../lib/storage';
import { ZEBLocalStorage } from './kit_local_storage';

/** For whom answers are kept, and under which keys. */
const USER = 'task_kit.user';
const KEYS = 'task_kit.answers';

/** Tells the present user from others, and from the employee as whom the user may act. */
export const userOfAnswers = (): string =>
  ['fieldDesk.user', 'user_id'].map((key) => deviceStorage.getItem(key)).join();

/** What is kept of an answer for the present user. */
export function keptAnswer(key: string): unknown {
  dropAnswersOfOthers();
  return ZEBLocalStorage.get(key);
}

/** Keeps an answer until another user signs in, unless that has happened since it was asked for. */
export function keepAnswer(key: string, answer: unknown, user: string): void {
  if (user !== userOfAnswers() || !dropAnswersOfOthers()) return;
  const keys = keptKeys();
  if (keys.includes(key) || ZEBLocalStorage.store(KEYS, [...keys, key])) ZEBLocalStorage.store(key, answer);
}

function keptKeys(): string[] {
  const keys = ZEBLocalStorage.get(KEYS);
  return Array.isArray(keys) ? keys : [];
}

/** Tells whether all that is kept from here on is known to be the present user's. */
function dropAnswersOfOthers(): boolean {
  const user = userOfAnswers();
  if (ZEBLocalStorage.get(USER) === user) return true;
  for (const key of [...keptKeys(), KEYS]) ZEBLocalStorage.remove(key);
  return ZEBLocalStorage.store(USER, user);
}
