import {
  AnyOneRequired,
  AssignedStatusNotAllowed,
  ContactNumber,
  Email,
  Enumerated,
  FileTypeAccept,
  LesserThan,
  OrderTypeValidation,
  Required,
  type Validator,
} from '../forms/validators';
import { isText, isTexts, type TypeChecks, taking } from './checks';
import { fieldType } from './plugins/registry';
import type { FieldDefinition, FormDefinition, Validation } from './types';

/** The checks that a field's definition asks for, in the order of their messages. */
export function FieldValidators(
  field: Readonly<FieldDefinition>,
  form: Readonly<FormDefinition>,
): Validator[] {
  const entries = field.validators ?? [];
  const format = fieldType(field.type)?.format;
  return [
    ...presenceChecks(new Set(entries)),
    ...(format ? [format()] : []),
    ...WORDS.flatMap(([word, build]) => (entries.includes(word) ? build(form) : [])),
    ...entries.flatMap((entry) => recordChecks(entry, field, form)),
  ];
}

function presenceChecks(entries: ReadonlySet<Validation>): Validator[] {
  if (entries.has('any_one_required')) return [AnyOneRequired()];
  if (entries.has('none')) return [];
  return entries.has('enum') ? [Required(), Enumerated()] : [Required()];
}

const WORDS: readonly (readonly [word: string, build: (form: Readonly<FormDefinition>) => Validator])[] = [
  ['order_type', ({ local = {} }) => OrderTypeValidation(local)],
  ['email', Email],
  ['contact_number', ContactNumber],
];

/** Words about whether there has to be a value, in this field or in one of its group. */
const PRESENCE = [
  'none',
  'enum',
  'required',
  'any_one_required',
  'any_one_required_tag',
  'group::all_or_none',
];

const isStatus = (value: unknown): value is [status: string, message?: string] =>
  Array.isArray(value) && ['string', 'number'].includes(typeof value[0]) && isText(value[1] ?? '');

/** What can be asked of every type of field. */
const CHECKS: TypeChecks = {
  file_type: taking(isTexts, FileTypeAccept),
  lesser_then_constant_field: taking(isText, atMostField),
  assigned_not_allowed: taking(isStatus, AssignedStatusNotAllowed),
};

function recordChecks(
  entry: Validation,
  field: Readonly<FieldDefinition>,
  form: Readonly<FormDefinition>,
): Validator[] {
  if (typeof entry !== 'object' || entry === null) return [];
  const checks = { ...CHECKS, ...fieldType(field.type)?.checks };
  return Object.entries(entry).flatMap(([key, argument]) => {
    const build = Object.hasOwn(checks, key) ? checks[key] : undefined;
    return build?.(argument, entry, form) ?? [];
  });
}

/** Tells whoever wrote the definition of checks that come to nothing, since the field's type doesn't know them. */
export function warnOfUnknownChecks(field: Readonly<FieldDefinition>, form: Readonly<FormDefinition>): void {
  const words = [...PRESENCE, ...WORDS.map(([word]) => word)];
  for (const entry of field.validators ?? []) {
    const isKnown = isText(entry) ? words.includes(entry) : recordChecks(entry, field, form).length > 0;
    if (!isKnown) console.warn(`Unknown check of the ${field.type} field "${field.id}":`, entry);
  }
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
