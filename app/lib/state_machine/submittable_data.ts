/*
 * Splits a compiled form into what goes to the server as values and what follows as files.
 * `submittableData` walks the fields in order over a copy of the given values, so a shown field
 * replaces a given value under the same key. `getFormFiles` makes a second pass for the picked
 * files, telling file fields by the same `holdsFiles`. Hidden fields add to neither.
 */
import { chosenId } from '../forms/choices';
import { FormField } from '../forms/form_field';
import { isEmpty } from '../values';
import type { CompiledForm } from './compiled_form';
import type { FieldInstance } from './field_instance';
import type { SubmittableData } from './form_options';
import { fieldType } from './plugins/registry';

export interface Submission {
  readonly body: SubmittableData;
  /** Values about a lead's escalation, which has a submission of its own. */
  readonly escalation: Readonly<Record<string, unknown>>;
  readonly picturesTaken: boolean;
}

/** What is submitted of the shown fields, beside what the caller gives. */
export function submittableData(form: CompiledForm, given: SubmittableData): Submission {
  const body: SubmittableData = { ...given };
  let escalation: Record<string, unknown> = {};
  let picturesTaken = false;

  for (const field of form.fields) {
    if (!field.isShown) continue;
    const { id, options, submission_tag: tag, lead_escalation: isEscalation } = field.object;
    const { value } = field;
    if (options === 'multi') {
      body[id] = Array.isArray(value) ? joined(value) : value;
    } else if (holdsFiles(field)) {
      // They follow in requests of their own.
      picturesTaken ||= hasPictures(field);
    } else if (!(field.element instanceof FormField) && field.element?.getData) {
      body[id] = field.element.getData();
    } else if (tag) {
      // Fields with one tag gather in one object: ids `a` and `b` under tag `t` give `{ t: { a: 1,
      // b: 2 } }`.
      body[tag] = { ...(body[tag] as object | undefined), [id]: value };
    } else if (isEscalation) {
      // Such a value stays out of the body, where only `submit_type` tells of it. An empty one
      // also drops those gathered so far.
      escalation = isEmpty(value) ? {} : { ...escalation, [id]: value };
      body.submit_type = isEmpty(value) ? '1' : '2';
    } else {
      body[id] = value;
    }
  }
  return { body, escalation, picturesTaken };
}

/** The values of the shown file fields that hold files picked on this phone. */
export function getFormFiles(form: CompiledForm): Map<string, readonly unknown[]> {
  const files = new Map<string, readonly unknown[]>();
  for (const field of form.fields) {
    const { value } = field;
    if (!field.isShown || !holdsFiles(field) || !Array.isArray(value)) continue;
    // One Blob takes the whole list along, other items included. A list without any is left out.
    if (value.some((item) => item instanceof Blob)) files.set(field.object.id, value);
  }
  return files;
}

const holdsFiles = ({ object }: FieldInstance): boolean => fieldType(object.type)?.holdsFiles === true;

const joined = (choices: readonly unknown[]): string =>
  choices
    .map(chosenId)
    .filter((id) => !isEmpty(id))
    .join(',');

function hasPictures({ element }: FieldInstance): boolean {
  const state = element?.getState();
  return state !== undefined && 'imageSources' in state && !isEmpty(state.imageSources);
}
