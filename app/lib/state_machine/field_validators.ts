import {
  AnyOneRequired,
  AssignedStatusNotAllowed,
  ContactNumber,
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

type Build = (
  argument: never,
  record: Readonly<Record<string, unknown>>,
  form: Readonly<FormDefinition>,
) => Validator;

/** What each key of a validator record adds, to every type of field... */
const CHECKS: Readonly<Record<string, Build>> = {
  file_type: (types: string[]) => FileTypeAccept(types),
  lesser_then_constant_field: atMostField,
  assigned_not_allowed: (status: [string, string?]) => AssignedStatusNotAllowed(status),
};

const date = {
  min: (earliest: string) => MinimumDate(earliest),
  max: (latest: string, { error_msg: message }: { error_msg?: string }) => MaximumDate(latest, message),
};
const length = {
  min_length: (count: number) => MinLength(count),
  max_length: (count: number) => MaxLength(count),
};

/** ...and to fields of one type. */
const CHECKS_OF_TYPE: Readonly<Record<string, Readonly<Record<string, Build>>>> = {
  date,
  datetime: date,
  local: {
    min: (count: number) => MinimumItem(count),
    max: (count: number) => MaximumItem(count),
    range: (range: [number, number, string?]) => RangeItem(range),
  },
  text: length,
  number: {
    ...length,
    min_value: (least: number) => GreaterThan(least),
    max_value: (most: number) => LesserThan(most),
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
    return build ? [build(argument as never, record, form)] : [];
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
