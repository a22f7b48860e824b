import { recordsIn } from '../values';
import type { Condition, FieldDefinition, FieldModification, FieldTransition, FormDefinition } from './types';

/** A form as the server sent it, without what belongs in no form; nothing when the answer isn't one. */
export function receivedForm(answer: unknown): FormDefinition | undefined {
  if (!isRecord(answer) || !Array.isArray(answer.definitions)) return undefined;
  const { definitions, local } = answer;
  return {
    ...answer,
    definitions: recordsIn<FieldDefinition>(definitions).map(wellFormed),
    local: isRecord(local) ? withoutGaps(local) : undefined,
  };
}

const wellFormed = (field: FieldDefinition): FieldDefinition => ({
  ...drawable(field),
  id: String(field.id),
  type: String(field.type),
  validators: listIn(field.validators),
  transitions: rulesIn<FieldTransition>(field.transitions).map((rule) => ({
    ...rule,
    onValue: valuesIn(rule.onValue),
    conjunction: conditionsIn(rule.conjunction),
    or_conjunction: conditionsIn(rule.or_conjunction),
  })),
  modifications: rulesIn<FieldModification>(field.modifications),
});

const TEXTS = new Set(['label', 'tag', 'tip', 'tab', 'validation_msg']);
const LISTS_OF_TEXTS = new Set(['valid_values', 'query_fields', 'headers', 'show_tip_on_value']);

/** A record where a text is expected would take the whole form down as soon as it is drawn. */
function drawable(field: FieldDefinition): FieldDefinition {
  const entries = Object.entries(field).map(([key, value]) => {
    if (TEXTS.has(key) && !isText(value)) return [key, undefined];
    return [key, LISTS_OF_TEXTS.has(key) && value ? valuesIn(value).filter(isText) : value];
  });
  return Object.fromEntries(entries);
}

const isText = (value: unknown): boolean => typeof value !== 'object';

const rulesIn = <Rule extends { target?: string[] | null }>(value: unknown): Rule[] =>
  recordsIn<Rule>(value).map((rule) => ({ ...rule, target: listIn<unknown>(rule.target).map(String) }));

const conditionsIn = (value: unknown): Condition[] =>
  recordsIn<Condition>(value).map((condition) => ({
    ...condition,
    key: String(condition.key),
    value: valuesIn(condition.value),
  }));

/** A single value counts as a list of it. */
const valuesIn = (value: unknown): unknown[] => [value ?? []].flat();

/** The form's own lists, without entries that are none. */
const withoutGaps = (local: Record<string, unknown>): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(local).map(([name, list]) => [name, Array.isArray(list) ? list.filter(isEntry) : list]),
  );

const isEntry = (entry: unknown): boolean => entry !== null;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const listIn = <Item>(value: unknown): Item[] => (Array.isArray(value) ? value : []);
