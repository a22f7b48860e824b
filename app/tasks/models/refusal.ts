import { CANCELED, EMPTY_ANSWER, errorText, type Failure, UPDATE_REQUIRED } from '../../lib/outcome';

/**
 * Why the task server has refused a change, in its own words: it sends them as they are, or as a record's `message`.
 * Without any it is told in the given ones. Empty for what the app itself has refused and told the user.
 */
export function refusalIn(failure: Failure, otherwise: string): string {
  const { reason, status, text = '', body } = failure;
  if (reason === CANCELED || status === UPDATE_REQUIRED) return '';
  // The change may have been made.
  if (reason === EMPTY_ANSWER) return reason;
  // A server on the way, such as a proxy, answers with a page, and a record can hold nothing but a code.
  const words = errorText(failure) || (typeof body === 'string' ? body : text).trim();
  return words && !/^[<{[]/.test(words) ? words : otherwise;
}
