import { isEmpty } from '../../lib/values';

const HIGHEST = 120;

type Percentage = string | number | null | undefined;

const isInRange = (value: Percentage): boolean => Number(value) >= 0 && Number(value) <= HIGHEST;

/** What is wrong with a value as it is typed. One that is still missing is no fault yet. */
export const faultOf = (value: Percentage, name: string): string =>
  isEmpty(value) || isInRange(value) ? '' : `* ${name} should be 0% - ${HIGHEST}%`;

/** Whether a value can be sent. It always needs a comment. */
export const isSendable = (value: Percentage, comments: string): boolean =>
  !isEmpty(value) && isInRange(value) && comments !== '';
