import { parseDate } from '../../lib/dates';
import type { FormElement } from '../../lib/state_machine/types';
import { isEmpty, recordsIn } from '../../lib/values';

/** What a form says of a training that has to last a while. */
interface DurationRule {
  /** Minutes, as a number or its text. */
  readonly required_min?: string | number;
  readonly error_msg?: string;
}

/** What the user has to confirm about a training that is shorter than its form requires. */
export function tooShort(shown: readonly FormElement[]): string | undefined {
  const field = (fieldId: string) => shown.find(({ object }) => object.id === fieldId);
  const start = field('fromdatetime');
  const end = field('todatetime');
  const rule = recordsIn<DurationRule>(start?.object.validators).find(
    ({ required_min: minutes }) => !isEmpty(minutes) && minutes !== 0,
  );
  if (!start || !end || !rule) return undefined;
  const minutes = timeIn(end).diff(timeIn(start), 'minute', true);
  return minutes < Number.parseInt(String(rule.required_min), 10) ? (rule.error_msg ?? '') : undefined;
}

const timeIn = ({ element }: FormElement) => parseDate(element.value as string | null);
