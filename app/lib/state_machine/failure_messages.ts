import {
  CANCELED,
  EMPTY_ANSWER,
  errorText,
  type Failure,
  failureText,
  isOffline,
  OFFLINE,
  UNREADABLE_ANSWER,
  UPDATE_REQUIRED,
} from '../outcome';

export const NOT_OPENED = 'Could not open the form. Check the network and try again.';
const NOT_SAVED = 'Could not save. Check the network and try again.';

/** What the user is told about a form that could not be loaded; nothing when that has been done already. */
export function loadFailure(failure: Failure): string {
  const { reason, status } = failure;
  const isTold = reason === EMPTY_ANSWER || reason === UNREADABLE_ANSWER || status === UPDATE_REQUIRED;
  return failureText(failure) || (isTold ? '' : NOT_OPENED);
}

/** The same about a submission. */
export function submissionFailure(failure: Failure): string {
  if (failure.reason === CANCELED) return '';
  if (isOffline(failure)) return OFFLINE;
  if (failure.body === undefined)
    return failure.text?.trim() ? UNREADABLE_ANSWER : 'Empty response from server';
  return errorText(failure) || (failure.status === UPDATE_REQUIRED ? '' : NOT_SAVED);
}
