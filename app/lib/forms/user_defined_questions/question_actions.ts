/*
 * Extends a form class with the edits of a question field. Each method names the field by its id
 * and leaves the edit to the field's `UserQuestions` model, run inside the form's own `change`.
 */
import type { Constructor } from '../../../mixins/deferrable';
import type { FormStateMachine } from '../../state_machine/form_state_machine';
import { recordsIn } from '../../values';
import type { QuestionTexts, UserQuestions } from './user_questions';

/** Gives a form what can be done with its field for questions. */
export function QuestionActions<Base extends Constructor<FormStateMachine>>(base: Base) {
  abstract class QuestionsForm extends base {
    addQuestion(fieldId: string): void {
      this.change<UserQuestions>(fieldId, (questions) => questions.addQuestion());
    }

    mergeQuestion(fieldId: string, index: number, texts: QuestionTexts): void {
      this.change<UserQuestions>(fieldId, (questions) => questions.mergeQuestion(index, texts));
    }

    removeQuestion(fieldId: string, index: number): void {
      this.change<UserQuestions>(fieldId, (questions) => questions.removeQuestion(index));
    }

    /** Takes in the questions that came with the form. */
    putQuestions(fieldId: string): void {
      // Reads the value in the field's definition. Each question goes in by a change of its own,
      // in the order given and as a whole record, so that its id is kept.
      for (const question of recordsIn(this.getField(fieldId)?.object.value)) {
        this.change<UserQuestions>(fieldId, (questions) => questions.addQuestion(question));
      }
    }
  }
  return QuestionsForm;
}
