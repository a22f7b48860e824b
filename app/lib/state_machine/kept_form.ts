import { FormField } from '../forms/form_field';
import { EditableForm } from './editable_form';
import type { FieldInstance } from './field_instance';
import type { CompositeModel } from './plugins/composite_type';

/** Keeps on the phone what the user puts in, until it is saved. */
export abstract class KeptForm extends EditableForm {
  /** Takes what the user put into a field. */
  answer(fieldId: string, value: unknown): void {
    const { rules } = this.opening;
    this.autoSave(fieldId, rules?.accept ? rules.accept(fieldId, value) : value);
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

  /**
   * Gives the answers once more, in their order. In the fields that the user has left alone, what the form's rules make of
   * that follows again, on the record as it is now.
   */
  protected takeUpUnsaved(): void {
    const answers = (this.opening.unsaved?.read().answers ?? []).filter(({ isFile }) => !isFile);
    if (answers.length === 0) return;
    this.opening.isBegun = true;
    this.preset(() => {
      for (const { fieldId, value, isSet } of answers) {
        const field = this.getField(fieldId);
        if (field?.element && 'putDraft' in field.element) field.element.putDraft?.(value);
        else if (isSet) field?.setValue(value);
        else this.autoSave(fieldId, value);
        field?.define({ dirty: true });
      }
    });
  }

  /** Keeps the edit ahead of those that follow from it, and then what all that made of the user's other answers. */
  protected override edit(fieldId: string, edit: () => void): void {
    const field = this.getField(fieldId);
    if (this.isPresetting || !field) {
      super.edit(fieldId, edit);
      return;
    }
    const kept = new Map(this.fields.map((each) => [each, comparable(each)]));
    super.edit(fieldId, () => {
      this.keeping(field, edit);
      kept.set(field, comparable(field));
    });
    for (const each of this.fields) {
      if (!each.object.dirty || comparable(each) === kept.get(each)) continue;
      this.opening.keep(each.object.id, heldBy(each), { isSet: true });
    }
  }

  private keeping(field: FieldInstance, edit: () => void): void {
    const own = comparable(field);
    const others = this.fields.filter((other) => other !== field);
    const before = others.flatMap(ruled);
    edit();
    const isDecisive = others.flatMap(ruled).some((part, place) => part !== before[place]);
    if (!isDecisive && comparable(field) === own) return;
    this.opening.keep(field.object.id, heldBy(field), hasInside(field) ? {} : { isDecisive });
  }
}

/** Such a field has no rules. */
const hasInside = ({ element }: FieldInstance): boolean => element !== null && 'getDraft' in element;

/** What the user has put into a field with an inside, or else the field's value. */
function heldBy({ element, value }: FieldInstance): unknown {
  return (element instanceof FormField ? undefined : element?.getDraft?.()) ?? value;
}

/** What the rules of other fields can change. */
const ruled = (field: FieldInstance) => [comparable(field), field.object, field.validators.length];

/** Drafts are made anew each time. */
function comparable(field: FieldInstance): unknown {
  const { element, value } = field;
  return element instanceof FormField ? value : JSON.stringify([heldBy(field), element?.coming?.length]);
}
