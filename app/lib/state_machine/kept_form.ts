import { FormField } from '../forms/form_field';
import { EditableForm } from './editable_form';
import type { FieldInstance } from './field_instance';
import type { CompositeModel } from './plugins/composite_type';

/** Keeps on the phone what the user puts in, until it is saved. */
export abstract class KeptForm extends EditableForm {
  /** Takes what the user put into a field, and keeps what came of it until the form is saved. */
  answer(fieldId: string, value: unknown): void {
    const { rules } = this.opening;
    const taken = rules?.accept ? rules.accept(fieldId, value) : value;
    this.keeping(fieldId, () => this.autoSave(fieldId, taken));
  }

  override change<Model extends CompositeModel>(fieldId: string, change: (field: Model) => void): void {
    this.keeping(fieldId, () => super.change(fieldId, change));
  }

  /** Gives the way to change a field of the present record, for when the form may be open for another one. */
  changeLater<Model extends CompositeModel>(fieldId: string): (change: (field: Model) => void) => void {
    const { opening } = this;
    const field = this.getField(fieldId);
    return (change) => {
      if (this.opening === opening) this.change(fieldId, change);
      else if (field) {
        change(field.element as Model);
        opening.keep(fieldId, heldBy(field));
      }
    };
  }

  /** What all fields hold, as a text. */
  protected get contents(): string {
    return JSON.stringify(this.fields.map((field) => [field.object.id, heldBy(field)]));
  }

  /** Puts back what stood in the fields. Nothing is edited by that: what an edit had asked of others stands there, too. */
  protected takeUpUnsaved(): void {
    const answers = (this.opening.unsaved?.read().answers ?? []).filter(({ isFile }) => !isFile);
    if (answers.length === 0) return;
    this.opening.isBegun = true;
    this.preset(() => {
      for (const { fieldId, value } of answers) {
        const element = this.getElement(fieldId);
        if (element && 'putDraft' in element) element.putDraft?.(value);
        else this.autoSave(fieldId, value);
        this.getField(fieldId)?.define({ dirty: true });
      }
    });
  }

  /** Keeps what the edit of a field changes: that field first, then those that follow from it. */
  private keeping(fieldId: string, edit: () => void): void {
    const { opening } = this;
    const before = new Map(this.fields.map((field) => [field, comparable(field)]));
    edit();
    if (this.isPresetting) return;
    for (const field of new Set([this.getField(fieldId), ...this.fields])) {
      if (field && comparable(field) !== before.get(field)) opening.keep(field.object.id, heldBy(field));
    }
  }
}

/** What the user has put into a field with an inside, or else the field's value. */
function heldBy({ element, value }: FieldInstance): unknown {
  return (element instanceof FormField ? undefined : element?.getDraft?.()) ?? value;
}

/** Drafts are made anew each time. */
function comparable(field: FieldInstance): unknown {
  const { element, value } = field;
  return element instanceof FormField ? value : JSON.stringify([heldBy(field), element?.coming?.length]);
}
