import type { FieldDefinition, FieldModification, FieldTransition, FormDefinition } from './types';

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
  ...field,
  id: String(field.id),
  type: String(field.type),
  validators: listIn(field.validators),
  transitions: rulesIn<FieldTransition>(field.transitions),
  modifications: rulesIn<FieldModification>(field.modifications),
});

const rulesIn = <Rule extends { target?: string[] | null }>(value: unknown): Rule[] =>
  recordsIn<Rule>(value).map((rule) => ({ ...rule, target: listIn<unknown>(rule.target).map(String) }));

/** The form's own lists, without entries that are none. */
const withoutGaps = (local: Record<string, unknown>): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(local).map(([name, list]) => [name, Array.isArray(list) ? list.filter(isEntry) : list]),
  );

const isEntry = (entry: unknown): boolean => entry !== null;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const listIn = <Item>(value: unknown): Item[] => (Array.isArray(value) ? value : []);

const recordsIn = <Item extends object>(value: unknown): Item[] => listIn<Item>(value).filter(isRecord);
