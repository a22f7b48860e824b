import { freeze } from 'immer';
import { choicesIn } from '../forms/choices';
import { FormField } from '../forms/form_field';
import type { KeyValueStorage } from '../storage';
import { isEmpty } from '../values';
import { firstGap } from './all_or_null';
import type { GivenValues } from './conditions';
import { FieldInstance } from './field_instance';
import { FieldValidators, warnOfUnknownChecks } from './field_validators';
import { applyModifications } from './modifications';
import type { FormOfField } from './plugins/field_type';
import { fromRegistry } from './plugins/registry';
import { waivePointlessChecks } from './pointless_checks';
import { applyStateTransitions } from './state_transitions';
import type { FieldDefinition, FormDefinition, FormState, GroupValidation } from './types';
import { validationTransition } from './validation_transition';

type FormContents = Pick<FormState, 'formElements' | 'validations'>;

/** What there is to see of a form that isn't there yet. */
export const NOTHING: FormContents = freeze(
  { formElements: [], validations: { model: false, missing: [], groupValidations: {} } },
  true,
);

const ALL_OR_NONE = 'group::all_or_none';
const COMPLETE: GroupValidation = { valid: true };
const INCOMPLETE: GroupValidation = { valid: false, message: 'Please select all values or none.' };

/** A form while it is filled in: its fields, and the rules by which they change each other. */
export class CompiledForm {
  readonly fields: readonly FieldInstance[];
  private readonly fieldsById = new Map<string, FieldInstance>();
  /** Sections that are filled in completely or not at all. */
  private readonly groups: readonly string[];
  private contents: FormContents = NOTHING;

  constructor(
    /** As the server sent it. */
    readonly definition: Readonly<FormDefinition>,
    form: Omit<FormOfField, 'local'>,
  ) {
    const definitions = definition.definitions ?? [];
    const local = definition.local ?? {};
    const isGrouped = ({ validators }: FieldDefinition) => validators?.includes(ALL_OR_NONE) === true;
    this.fields = definitions.map((field, index) => {
      warnOfUnknownChecks(field, definition);
      const validators = isGrouped(field) ? [] : FieldValidators(field, definition);
      const model = fromRegistry(field, validators, { ...form, local });
      return new FieldInstance(field, index, model, form.changed, definition);
    });
    for (const field of this.fields) {
      if (!this.fieldsById.has(field.object.id)) this.fieldsById.set(field.object.id, field);
    }
    this.groups = [...new Set(definitions.filter(isGrouped).map(({ tag }) => tag ?? ''))];
    for (const { target } of definitions.flatMap(({ transitions }) => transitions ?? [])) {
      this.targets(target, 'ERROR: Unable to locate target:');
    }
  }

  /** The first field with the id. The diagnostic, when given, tells of a definition that names a missing one. */
  find(id: string, diagnostic?: string): FieldInstance | undefined {
    const field = this.fieldsById.get(id);
    if (!field && diagnostic) console.warn(diagnostic, id);
    return field;
  }

  /** The fields that a rule names, without those that the form lacks. */
  targets(ids: readonly string[] | null | undefined, diagnostic?: string): FieldInstance[] {
    return (ids ?? []).map((id) => this.find(id, diagnostic)).filter((field) => field !== undefined);
  }

  /** Puts in what the definition comes with, and over it what was kept on the phone of a half-filled form. */
  fillIn(drafts?: KeyValueStorage): void {
    for (const field of this.fields) {
      const { id, value } = field.object;
      const isPlain = field.element?.constructor === FormField;
      if (isPlain && !isEmpty(value)) this.answer(field, value);
      const draft = drafts && readDraft(drafts, id);
      if (draft) this.answer(field, draft.value);
    }
  }

  /** Puts a value into a field and has the field's rules change the others. */
  answer(field: FieldInstance, value: unknown, given?: GivenValues): void {
    field.setValue(value);
    const choice = field.object.options === 'multi' ? choicesIn(value) : value;
    const decisive = applyModifications(this, field, choice);
    applyStateTransitions(this, field, decisive, given);
    validationTransition(this, field);
  }

  /** What is still on its way into the fields, such as a picture that the phone has yet to read. */
  get coming(): readonly Promise<unknown>[] {
    return this.fields.flatMap(({ element }) => (element && 'coming' in element && element.coming) || []);
  }

  /** What is shown of the form. What did not change keeps its identity. */
  getContents(): FormContents {
    const shown = this.fields.filter(({ isShown }) => isShown);
    waivePointlessChecks(shown);
    const before = this.contents;
    const formElements = unlessSame(
      before.formElements,
      shown.map((field) => field.toElement()),
    );
    const validations = this.validate(shown);
    if (formElements !== before.formElements || validations !== before.validations) {
      this.contents = freeze({ formElements, validations });
    }
    return this.contents;
  }

  private validate(shown: readonly FieldInstance[]): FormState['validations'] {
    const gaps = new Map(
      this.groups.map((tag) => [tag, firstGap(shown.filter(({ object }) => (object.tag ?? '') === tag))]),
    );
    const ofGroups = new Set(gaps.values());
    const missing = shown.flatMap((field) => {
      const way = field.missing ?? (ofGroups.has(field) ? [] : undefined);
      return way ? [[field.key, ...way]] : [];
    });
    const groups = [...gaps].map(([tag, gap]) => [tag, gap ? INCOMPLETE : COMPLETE] as const);
    const validations = {
      model: this.fields.length > 0 && missing.length === 0,
      missing,
      groupValidations: Object.fromEntries(groups),
    };
    const before = this.contents.validations;
    return JSON.stringify(validations) === JSON.stringify(before) ? before : freeze(validations, true);
  }
}

const unlessSame = <Item>(before: readonly Item[], after: readonly Item[]): readonly Item[] =>
  before.length === after.length && before.every((item, place) => item === after[place])
    ? before
    : Object.freeze(after);

function readDraft(drafts: KeyValueStorage, fieldId: string): { value: unknown } | undefined {
  const text = drafts.getItem(fieldId);
  if (!text) return undefined;
  try {
    return { value: JSON.parse(text) };
  } catch {
    return undefined;
  }
}
