import { FormField } from '../forms/form_field';
import { isEmpty } from '../values';
import { EditableForm } from './editable_form';
import type { FieldInstance } from './field_instance';
import type { CompositeModel } from './plugins/composite_type';

/** Keeps on the phone what the user puts in, until it is saved. */
export abstract class KeptForm extends EditableForm {
  /** Takes what the user put into a field, and keeps it until the form is saved. */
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

  /** Gives the answers once more, one after the other. All that follows from them follows again, on the record as it is. */
  protected takeUpUnsaved(): void {
    const answers = (this.opening.unsaved?.read().answers ?? []).filter(({ isFile }) => !isFile);
    if (answers.length > 0) this.opening.isBegun = true;
    for (const { fieldId, value } of answers) {
      const element = this.getElement(fieldId);
      if (element && 'putDraft' in element) super.change(fieldId, () => element.putDraft?.(value));
      else this.autoSave(fieldId, value);
    }
  }

  /** Keeps the user's edit of a field if it changes anything, but nothing of what follows from it. */
  private keeping(fieldId: string, edit: () => void): void {
    const field = this.getField(fieldId);
    if (!field || this.isChanging || this.isPresetting) {
      edit();
      return;
    }
    const [values, rules] = [this.fields.map(comparable), this.fields.flatMap(ruled)];
    edit();
    const hasRuled = this.fields.flatMap(ruled).some((part, place) => part !== rules[place]);
    if (!hasRuled && this.fields.every((other, place) => comparable(other) === values[place])) return;
    this.opening.keep(fieldId, heldBy(field), hasRuled || !isEmpty(field.object.modifications));
  }
}

/** What an edit can change of a field besides its value. */
const ruled = ({ object }: FieldInstance) => [object.state, object.validators];

/** What the user has put into a field with an inside, or else the field's value. */
function heldBy({ element, value }: FieldInstance): unknown {
  return (element instanceof FormField ? undefined : element?.getDraft?.()) ?? value;
}

/** Drafts are made anew each time. */
function comparable(field: FieldInstance): unknown {
  const { element, value } = field;
  return element instanceof FormField ? value : JSON.stringify([heldBy(field), element?.coming?.length]);
}
