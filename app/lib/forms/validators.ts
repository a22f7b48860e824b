/*
 * Builds the checks that forms run on field values. A factory takes its limits and returns a
 * function that gives a message for a refused value and undefined for one that passes. Each check
 * is made by `always`, either directly or through `whenPresent`, which lets falsy values pass so
 * that an optional field may stay empty. Limits are fixed when the check is built; the field's
 * definition is handed in at each call.
 */
import dayjs from 'dayjs';
import { parseDate } from '../dates';
import type { FieldDefinition } from '../state_machine/types';
import { isEmpty } from '../values';
import { choicesIn, chosenId, includesId, isSameId } from './choices';
import { halfOf } from './date_with_time';

/**
 * One check of a field's value: it gives the message to show, or nothing when the value passes. It goes by its
 * arguments alone, since a field that did not change isn't checked again.
 */
export interface Validator {
  (value: unknown, definition?: Readonly<FieldDefinition>): string | undefined;
  /** The name of the factory that built the check. */
  readonly kind: ValidatorKind;
}

/**
 * A new factory needs its name here, since `always` takes no other kind.
 */
export type ValidatorKind =
  | 'Required'
  | 'AnyOneRequired'
  | 'MinLength'
  | 'MaxLength'
  | 'WholeNumeric'
  | 'ContactNumber'
  | 'Email'
  | 'Url'
  | 'Enumerated'
  | 'LesserThan'
  | 'GreaterThan'
  | 'EqualTo'
  | 'MinimumItem'
  | 'MaximumItem'
  | 'RangeItem'
  | 'MinimumDate'
  | 'MaximumDate'
  | 'LaterThan'
  | 'DateWithTime'
  | 'FileTypeAccept'
  | 'OrderTypeValidation'
  | 'AssignedStatusNotAllowed'
  | 'NoValidation';

/**
 * True means that the value is refused.
 */
type Fails = (value: unknown, definition?: Readonly<FieldDefinition>) => boolean;
/**
 * A function is for a text that depends on the definition, the value or the time of the check.
 */
type Message = string | ((definition: Readonly<FieldDefinition> | undefined, value: unknown) => string);

/**
 * `kind` is set on the function itself, so a check can be called and still be told from others in
 * a list.
 */
const always = (kind: ValidatorKind, fails: Fails, message: Message): Validator =>
  Object.assign(
    (value: unknown, definition?: Readonly<FieldDefinition>) => {
      // A message function runs only after a failure, so it may count on a refused value.
      if (!fails(value, definition)) return undefined;
      return typeof message === 'string' ? message : message(definition, value);
    },
    { kind },
  );

/** A check that leaves an empty field to `Required`. */
const whenPresent = (kind: ValidatorKind, fails: Fails, message: Message): Validator =>
  always(kind, (value, definition) => Boolean(value) && fails(value, definition), message);

/** No value, or nothing but white space. */
export const isBlank = (value: unknown): boolean => isEmpty(value) || String(value).trim() === '';

/**
 * Goes by the value as text: [null] becomes '' and is refused, while [' ', ' '] becomes ' , ' and
 * passes.
 */
export const Required = (message = 'This field is required') => always('Required', isBlank, message);

/** Carried by every field of a group of which one is enough. The form tells which of them shows the message. */
export const AnyOneRequired = () => always('AnyOneRequired', isBlank, 'This field is required');

export const NoValidation = () => always('NoValidation', () => false, '');

/**
 * Numbers are measured by their digits: 12345 has length 5 and fails a minimum of 6.
 */
const lengthOf = (value: unknown): number => String(value).length;

export const MinLength = (length: number) =>
  whenPresent('MinLength', (value) => lengthOf(value) < length, `Should be of min ${length} chars long`);

export const MaxLength = (length: number) =>
  whenPresent(
    'MaxLength',
    (value) => lengthOf(value) > length,
    `Should not be more than ${length} chars long`,
  );

/**
 * Allows no sign, leading zero, exponent or space: '0' passes, '007', '+1' and '1e3' don't.
 */
const WHOLE_NUMBER = /^(0|[1-9]\d*)$/;
/**
 * The largest signed 32-bit integer, 2147483647. One more still has the right form, so it needs
 * the separate comparison.
 */
const LARGEST_WHOLE_NUMBER = 2 ** 31 - 1;

export const WholeNumeric = (message = 'Only Positive Numbers Allowed') =>
  whenPresent(
    'WholeNumeric',
    (value) => !WHOLE_NUMBER.test(String(value)) || Number(value) > LARGEST_WHOLE_NUMBER,
    message,
  );

export const ContactNumber = () =>
  whenPresent(
    'ContactNumber',
    (value) => lengthOf(value) < 8 || lengthOf(value) > 15,
    'Invalid Contact Number',
  );

/**
 * Runs of plain characters joined by single dots, or anything in double quotes. A dot needs a run
 * before it, so '.a' fails.
 */
const MAILBOX = /[^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*|".+"/;
/**
 * Four numbers in square brackets, or a dotted name whose last part has two letters or more:
 * 'mail' and 'mail.c' both fail.
 */
const MAIL_DOMAIN = /\[\d{1,3}(\.\d{1,3}){3}\]|([a-z\d-]+\.)+[a-z]{2,}/;
/**
 * Both parts hold alternatives, so each needs its parentheses; without them `^` and `$` would bind
 * to one alternative only.
 */
const EMAIL = new RegExp(`^(${MAILBOX.source})@(${MAIL_DOMAIN.source})$`, 'i');

export const Email = () =>
  whenPresent('Email', (value) => !EMAIL.test(String(value)), 'Invalid Email address');

/**
 * Hyphens may stand only inside a part of the name: 'a-b.co.in' passes, '-a.com' doesn't.
 */
const HOST = /([a-z\d]+(-+[a-z\d]+)*\.)+[a-z]{2,}|\d{1,3}(\.\d{1,3}){3}/;
/**
 * Port, path, query and fragment may each be left out, but keep this order. None allows '<'.
 */
const PLACE_ON_HOST = /(:\d+)?(\/[-a-z\d%_.~+]*)*(\?[;&a-z\d%_.~+=-]*)?(#[-a-z\d_]*)?/;
const WEB_ADDRESS = new RegExp(`^(https?://)?(${HOST.source})${PLACE_ON_HOST.source}$`, 'i');

export const Url = () => whenPresent('Url', (value) => !WEB_ADDRESS.test(String(value)), 'Invalid URL');

/**
 * Without `valid_values` in the definition, whatever is entered passes.
 */
export const Enumerated = () =>
  whenPresent(
    'Enumerated',
    (value, definition) => Boolean(definition?.valid_values) && !isAllowed(value, definition),
    (definition) => `Can only take values ${definition?.valid_values?.join(' or ')}`,
  );

const isAllowed = (value: unknown, definition?: Readonly<FieldDefinition>): boolean =>
  includesId(definition?.valid_values ?? [], value);

type NumberText = string | number | null | undefined;

/** Reads a number from the start of the text; what begins with none compares to nothing. */
const numberOf = (value: unknown): number => Number.parseFloat(String(value));

/**
 * The limit itself passes. Text that begins with no number reads as NaN, for which the comparison
 * is false, so 'abc' passes while '150abc' reads as 150 and fails a limit of 100.
 */
export const LesserThan = (
  reference: NumberText,
  message = `The value should be less than or equal to ${reference}`,
) => whenPresent('LesserThan', (value) => numberOf(value) > numberOf(reference), message);

export const GreaterThan = (
  reference: NumberText,
  message = `The value should be greater than or equal to ${reference}`,
) => whenPresent('GreaterThan', (value) => numberOf(value) < numberOf(reference), message);

/**
 * Here 'abc' fails, unlike in the two checks above, because NaN differs from every number. '100.0'
 * equals 100.
 */
export const EqualTo = (reference: NumberText, message = `The value should be equal to ${reference}`) =>
  whenPresent('EqualTo', (value) => numberOf(value) !== numberOf(reference), message);

/**
 * Empty places between commas count too: 'a,,b' has three items.
 */
const itemsIn = (value: unknown): number =>
  Array.isArray(value) ? value.length : String(value).split(',').length;

/**
 * An empty array is truthy, so it is counted and refused, while an empty text passes.
 */
export const MinimumItem = (count: number) =>
  whenPresent('MinimumItem', (value) => itemsIn(value) < count, `Should be of min ${count} items`);

export const MaximumItem = (count: number) =>
  whenPresent('MaximumItem', (value) => itemsIn(value) > count, `Should be of max ${count} items`);

export const RangeItem = ([min, max, message]: readonly [min: number, max: number, message?: string]) =>
  whenPresent(
    'RangeItem',
    (value) => itemsIn(value) < min || itemsIn(value) > max,
    message || `Select min ${min} or max ${max} items`,
  );

/**
 * Compares by day, so any time on the earliest day passes. Text that is no date is before nothing
 * and passes too.
 */
export function MinimumDate(date: string) {
  const earliest = date === 'today' ? dayjs() : parseDate(date);
  const text = date === 'today' ? earliest.format('YYYY-MM-DD') : date;
  // The message is worked out at the failure: a limit that falls on the present day is described
  // as the past, whether it was given as 'today' or as a date.
  return whenPresent(
    'MinimumDate',
    (value) => parseDate(String(value)).isBefore(earliest, 'day'),
    () =>
      earliest.isSame(dayjs(), 'day') ? 'Date should not be in past' : `Date should be greater than ${text}`,
  );
}

/**
 * Compares by minute. A limit without a time means the start of its day, so for '2024-05-12' the
 * value '2024-05-12 00:01' is too late. A limit that can't be read refuses nothing.
 */
export function MaximumDate(date: string, message?: string) {
  const latest = parseDate(date);
  return whenPresent(
    'MaximumDate',
    (value) => parseDate(String(value)).isAfter(latest, 'minute'),
    () => message || `Date should be within ${latest.diff(dayjs(), 'day') + 1} days`,
  );
}

/** Passes whatever is compared to no date. */
export function LaterThan(date: string, message: string) {
  const earlier = parseDate(date);
  return whenPresent(
    'LaterThan',
    (value) => {
      const later = parseDate(String(value));
      // The same moment fails as well. Validity is tested first, because `isAfter` is false for an
      // unreadable date and its negation would refuse the value.
      return earlier.isValid() && later.isValid() && !later.isAfter(earlier);
    },
    message,
  );
}

/** A date whose time is missing, or a time without its day, would be lost: the server takes both or nothing. */
export const DateWithTime = () =>
  whenPresent(
    'DateWithTime',
    (value) => halfOf(value) !== undefined,
    (_, value) => {
      // The value has failed by now, so `halfOf` gives a result; the empty object only satisfies
      // the types.
      const { date = '', time = '' } = halfOf(value) ?? {};
      if (date) return 'The time is missing';
      return time ? 'The date is missing' : 'The date or its time is missing';
    },
  );

/**
 * Types whose part after the slash isn't the extension that users know.
 */
const FILE_TYPE_NAMES: Readonly<Record<string, string>> = {
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet': 'xlsx',
  'application/vnd.ms-excel': 'xls',
};

/**
 * Other types go by what follows the slash: 'application/pdf' gives 'pdf'.
 */
const fileTypeName = (type: string): string => FILE_TYPE_NAMES[type] ?? type.split('/').pop() ?? type;

/** Files that are already on the server are mere names, and pass. */
export const FileTypeAccept = (types: readonly string[]) =>
  whenPresent(
    'FileTypeAccept',
    (value) => [value].flat().some((file) => file instanceof Blob && !types.includes(file.type)),
    `Unsupported file format. Supports only ${types.map(fileTypeName).join(',')}.`,
  );

/** Upgradation, ASA and subscription: orders that extend an installation. */
const EXTENDING_ORDERS = ['1', '2', '13'];

/** An extending order needs an installation to extend, and stands alone. */
export function OrderTypeValidation(local: Readonly<Record<string, unknown>>) {
  const installations = local.up_installation_details;
  // Decides both the limit and the message, once, when the check is built.
  const lacksInstallation = isEmpty(installations);
  return whenPresent(
    'OrderTypeValidation',
    (value) => {
      const extending = [choicesIn(value)]
        .flat()
        .filter((type) => includesId(EXTENDING_ORDERS, chosenId(type)));
      // With no list at all everything passes. An empty list allows no extending order, a filled
      // one allows one: ['1', '5'] has one and passes, ['1', '2'] has two and fails.
      return Boolean(installations) && extending.length > (lacksInstallation ? 0 : 1);
    },
    lacksInstallation
      ? 'Currently no installation for upgradation/asa/subscription'
      : 'Select any one of upgradation/asa/subscription',
  );
}

/**
 * Uses `always`, so an empty value is compared with the status too.
 */
export const AssignedStatusNotAllowed = ([status, message]: readonly [status: string, message?: string]) =>
  always(
    'AssignedStatusNotAllowed',
    (value) => isSameId(value, status),
    message || 'Assigned status is not allowed',
  );
