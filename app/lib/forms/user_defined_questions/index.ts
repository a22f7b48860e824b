import type { CompositeTypes } from '../../state_machine/plugins/composite_type';
import { UserDefinedQuestions } from './editor';
import { UserQuestions } from './user_questions';

export const compositeTypes: CompositeTypes = {
  user_defined_questions: { Model: UserQuestions, Editor: UserDefinedQuestions },
};
