/*
 * Pairs the editor of a question field with its model, which starts from the defined value.
 */
import type { FieldType } from '../../state_machine/plugins/field_type';
import { UserDefinedQuestions } from './editor';
import { UserQuestions } from './user_questions';

export const userQuestions: FieldType = {
  Editor: UserDefinedQuestions,
  model: ({ value }) => new UserQuestions(value),
};
