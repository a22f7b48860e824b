import { FormField } from '../../forms/form_field';
import type { Validator } from '../../forms/validators';
import type { FieldDefinition, FormDefinition } from '../types';
import type { CompositeModel } from './composite_type';
import type { FieldType, FieldTypes, FormOfField, LaterType } from './field_type';

export type FieldModel = FormField | CompositeModel;

/** Empty until the first form, or the first page that has one, brings `field_types.tsx`. */
const types = new Map<string, FieldType | LaterType>();

export function addFieldTypes(added: FieldTypes): void {
  for (const [name, type] of Object.entries(added)) types.set(name, type);
}

const isAwaited = (name: string): boolean => typeof types.get(name) === 'function';

/** What is known of a type: nothing of one that has yet to arrive, nor of one that this app doesn't know. */
export function fieldType(name: string): FieldType | undefined {
  const type = types.get(name);
  return typeof type === 'function' ? undefined : type;
}

/** Builds a field's model; null for a type that hasn't arrived, whose field is left out. */
export function fromRegistry(
  definition: Readonly<FieldDefinition>,
  validators: readonly Validator[],
  form: FormOfField,
): FieldModel | null {
  const { type } = definition;
  if (isAwaited(type)) return null;
  return (
    fieldType(type)?.model?.(definition, form, validators) ?? new FormField(null, validators, definition)
  );
}

/**
 * Loads the types of a form's fields, and tells whether the form can be drawn. Gives nothing when there is nothing to
 * wait for.
 */
export function loadFieldTypes({ definitions = [] }: FormDefinition): Promise<boolean> | undefined {
  const names = definitions.map(({ type }) => type);
  return types.size === 0 || names.some(isAwaited) ? arrived(names) : undefined;
}

/** Fetches every type while the phone is idle, so that forms open without a network. */
export const loadAllFieldTypes = (): Promise<boolean> => arrived();

async function arrived(names?: readonly string[]): Promise<boolean> {
  try {
    await import('./field_types');
  } catch {
    return false;
  }
  await Promise.all([...new Set(names ?? types.keys())].map(take));
  return true;
}

async function take(name: string): Promise<void> {
  const type = types.get(name);
  if (typeof type !== 'function') return;
  try {
    types.set(name, await type());
  } catch {
    console.warn('A type of field could not be loaded:', name);
  }
}
