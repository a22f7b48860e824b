import { FormField } from '../forms/form_field';
import { EditableForm } from './editable_form';
import type { CompositeModel } from './plugins/composite_type';
import type { UnsavedAnswers } from './unsaved_answers';

/** Keeps on the phone what the user puts in, until it is saved. */
export abstract class KeptForm extends EditableForm {
  protected get unsaved(): UnsavedAnswers | undefined {
    return this.opening.record.unsaved;
  }

  /** Takes what the user put into a field, and keeps it until the form is saved. */
  answer(fieldId: string, value: unknown): void {
    const field = this.getElement(fieldId);
    const before = field instanceof FormField && field.value;
    const { rules } = this.opening;
    this.autoSave(fieldId, rules?.accept ? rules.accept(fieldId, value) : value);
    if (!(field instanceof FormField)) this.keep(field, fieldId, value);
    else if (field.value !== before) this.unsaved?.keep(fieldId, field.value);
  }

  /** Keeps what came of the change until the form is saved. */
  override change<Model extends CompositeModel>(fieldId: string, change: (field: Model) => void): void {
    super.change<Model>(fieldId, (field) => {
      const before = JSON.stringify(field.getDraft?.());
      change(field);
      // Some fields report what they hold as soon as they are shown.
      if (JSON.stringify(field.getDraft?.()) !== before) this.keep(field, fieldId);
    });
  }

  /** What all fields hold, as a text. */
  protected get contents(): string {
    const contents = this.fields.map(({ object: { id }, element, value }) => {
      const draft = element instanceof FormField ? undefined : element?.getDraft?.();
      return [id, draft ?? value];
    });
    return JSON.stringify(contents);
  }

  /** Puts in what the user has put in for the record before. */
  protected takeUpUnsaved(): void {
    const answers = (this.unsaved?.read().answers ?? []).filter(({ isFile }) => !isFile);
    if (answers.length === 0) return;
    this.atOnce(() => {
      for (const { fieldId, value } of answers) {
        const field = this.getElement(fieldId);
        if (field && 'putDraft' in field) field.putDraft?.(value);
        else this.autoSave(fieldId, value);
      }
    });
  }

  private keep(field: CompositeModel | null, fieldId: string, value?: unknown): void {
    if (!field || this.isPresetting) return;
    if (field.getDraft) this.unsaved?.keep(fieldId, field.getDraft());
    else if (value !== undefined) this.unsaved?.keep(fieldId, value);
  }
}
