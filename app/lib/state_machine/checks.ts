/*
 * Maps the check keys of a field's definition to functions that build validators, with one table
 * for each kind of field. The entries go through `taking`, which tests the argument's shape first,
 * so that an unsuitable one gives no validator and the builders can rely on what they get.
 */
import {
  GreaterThan,
  LesserThan,
  MaximumDate,
  MaximumItem,
  MaxLength,
  MinimumDate,
  MinimumItem,
  MinLength,
  RangeItem,
  type Validator,
} from '../forms/validators';
import type { FormDefinition } from './types';

type CheckRecord = Readonly<Record<string, unknown>>;

/** Gives no check for an argument that isn't what the check takes. */
type Build = (
  argument: unknown,
  record: CheckRecord,
  form: Readonly<FormDefinition>,
) => Validator | undefined;

/** By the key that asks for it in a definition's record, such as `{ min_length: 5 }`. */
export type TypeChecks = Readonly<Record<string, Build>>;

export const isText = (value: unknown): value is string => typeof value === 'string';
export const isTexts = (value: unknown): value is string[] => Array.isArray(value) && value.every(isText);
/**
 * Numbers may come as text: "5" passes, while "" fails because `parseFloat` makes it NaN.
 */
const isNumber = (value: unknown): value is number | string =>
  typeof value === 'number' || (isText(value) && Number.isFinite(Number.parseFloat(value)));
/**
 * The length is tested too, because `every` would be content with a single number: `[2]` fails,
 * `[2, 5]` passes, and a third item must be a text if there is one.
 */
const isRange = (value: unknown): value is [number, number, string?] =>
  Array.isArray(value) && value.slice(0, 2).every(isNumber) && value.length > 1 && isText(value[2] ?? '');

/**
 * Ties a guard to a builder that takes just the type the guard proves. The record and the form are
 * handed through for builders that need more, such as the latest date with its `error_msg`.
 */
export const taking =
  <Argument>(
    isSound: (value: unknown) => value is Argument,
    build: (argument: Argument, record: CheckRecord, form: Readonly<FormDefinition>) => Validator,
  ): Build =>
  (argument, ...rest) =>
    isSound(argument) ? build(argument, ...rest) : undefined;

export const dateChecks: TypeChecks = {
  min: taking(isText, MinimumDate),
  max: taking(isText, (latest, { error_msg: message }) =>
    MaximumDate(latest, isText(message) ? message : undefined),
  ),
};

/** How many may be chosen. */
export const choiceChecks: TypeChecks = {
  min: taking(isNumber, (count) => MinimumItem(Number(count))),
  max: taking(isNumber, (count) => MaximumItem(Number(count))),
  range: taking(isRange, RangeItem),
};

export const textChecks: TypeChecks = {
  min_length: taking(isNumber, (count) => MinLength(Number(count))),
  max_length: taking(isNumber, (count) => MaxLength(Number(count))),
};

/**
 * Number fields can have their length checked as well. The bounds are handed on as they came and
 * may still be text, unlike the counts above.
 */
export const numberChecks: TypeChecks = {
  ...textChecks,
  min_value: taking(isNumber, (least) => GreaterThan(least)),
  max_value: taking(isNumber, (most) => LesserThan(most)),
};
