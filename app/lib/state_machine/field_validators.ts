import {
  AnyOneRequired,
  AssignedStatusNotAllowed,
  ContactNumber,
  DateWithTime,
  Email,
  Enumerated,
  FileTypeAccept,
  GreaterThan,
  LesserThan,
  MaximumDate,
  MaximumItem,
  MaxLength,
  MinimumDate,
  MinimumItem,
  MinLength,
  OrderTypeValidation,
  RangeItem,
  Required,
  type Validator,
} from '../forms/validators';
import type { FieldDefinition, FormDefinition } from './types';

const DATES_WITH_TIME = ['datetime', 'datetime_calendar'];

/** The checks that a field's definition asks for, in the order of their messages. */
export function FieldValidators(
  field: Readonly<FieldDefinition>,
  form: Readonly<FormDefinition>,
): Validator[] {
  const entries = field.validators ?? [];
  const words = new Set(entries.filter((entry) => typeof entry === 'string'));
  const records = entries.filter((entry) => typeof entry === 'object' && entry !== null);
  return [
    ...presenceChecks(words),
    ...(DATES_WITH_TIME.includes(field.type) ? [DateWithTime()] : []),
    ...(words.has('order_type') ? [OrderTypeValidation(form.local ?? {})] : []),
    ...(words.has('email') ? [Email()] : []),
    ...(words.has('contact_number') ? [ContactNumber()] : []),
    ...records.flatMap((record) => recordChecks(record, field, form)),
  ];
}

function presenceChecks(words: ReadonlySet<string>): Validator[] {
  if (words.has('any_one_required')) return [AnyOneRequired()];
  if (words.has('none')) return [];
  return words.has('enum') ? [Required(), Enumerated()] : [Required()];
}

/** Gives no check for an argument that isn't what the check takes. */
type Build = (
  argument: unknown,
  record: Readonly<Record<string, unknown>>,
  form: Readonly<FormDefinition>,
) => Validator | undefined;

const isText = (value: unknown): value is string => typeof value === 'string';
const isNumber = (value: unknown): value is number | string =>
  typeof value === 'number' || (isText(value) && Number.isFinite(Number.parseFloat(value)));
const isTexts = (value: unknown): value is string[] => Array.isArray(value) && value.every(isText);
const isStatus = (value: unknown): value is [status: string, message?: string] =>
  Array.isArray(value) && ['string', 'number'].includes(typeof value[0]) && isText(value[1] ?? '');
const isRange = (value: unknown): value is [number, number, string?] =>
  Array.isArray(value) && value.slice(0, 2).every(isNumber) && value.length > 1 && isText(value[2] ?? '');

const taking =
  <Argument>(
    isSound: (value: unknown) => value is Argument,
    build: (
      argument: Argument,
      ...rest: [record: Parameters<Build>[1], form: Parameters<Build>[2]]
    ) => Validator,
  ): Build =>
  (argument, ...rest) =>
    isSound(argument) ? build(argument, ...rest) : undefined;

/** What each key of a validator record adds, to every type of field... */
const CHECKS: Readonly<Record<string, Build>> = {
  file_type: taking(isTexts, FileTypeAccept),
  lesser_then_constant_field: taking(isText, atMostField),
  assigned_not_allowed: taking(isStatus, AssignedStatusNotAllowed),
};

const date = {
  min: taking(isText, MinimumDate),
  max: taking(isText, (latest, { error_msg: message }) =>
    MaximumDate(latest, isText(message) ? message : undefined),
  ),
};
const length = {
  min_length: taking(isNumber, (count) => MinLength(Number(count))),
  max_length: taking(isNumber, (count) => MaxLength(Number(count))),
};

/** ...and to fields of one type. */
const CHECKS_OF_TYPE: Readonly<Record<string, Readonly<Record<string, Build>>>> = {
  date,
  datetime: date,
  local: {
    min: taking(isNumber, (count) => MinimumItem(Number(count))),
    max: taking(isNumber, (count) => MaximumItem(Number(count))),
    range: taking(isRange, RangeItem),
  },
  text: length,
  number: {
    ...length,
    min_value: taking(isNumber, (least) => GreaterThan(least)),
    max_value: taking(isNumber, (most) => LesserThan(most)),
  },
};

function recordChecks(
  record: Readonly<Record<string, unknown>>,
  field: Readonly<FieldDefinition>,
  form: Readonly<FormDefinition>,
): Validator[] {
  const checks = { ...CHECKS, ...CHECKS_OF_TYPE[field.type] };
  return Object.entries(record).flatMap(([key, argument]) => {
    const build = Object.hasOwn(checks, key) ? checks[key] : undefined;
    return build?.(argument, record, form) ?? [];
  });
}

const NAMES_OF_LIMITS: Readonly<Record<string, string>> = {
  order_amount: 'Order Amount',
  available_advance: 'Available advance',
};

/** Keeps the value at or below what the server sent for another field. */
function atMostField(fieldId: string, _record: unknown, form: Readonly<FormDefinition>): Validator {
  const limit = form.definitions?.find(({ id }) => id === fieldId);
  const name = NAMES_OF_LIMITS[fieldId] ?? limit?.label ?? limit?.value;
  return LesserThan(limit?.value as string | undefined, `The value should be less than or equal to ${name}`);
}
