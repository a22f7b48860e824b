/*
 * Lists the questions of a field, each in its own panel, with a button below that adds one.
 * Nothing is changed here: the button sends the field's id over the bus, and the new lines come
 * back through `element`.
 */
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { CompositeField } from '../../state_machine/plugins/composite_type';
import { AddLine } from '../add_line';
import { QuestionPanel } from './question_panel';
import type { UserQuestions } from './user_questions';

/** Questions that the user writes down with their answers, a panel for each. */
export function UserDefinedQuestions({ element }: CompositeField<ReturnType<UserQuestions['getState']>>) {
  const { id, label } = element.object;
  const { items } = element.element;
  // Panels are keyed by position, so after a removal the next question moves into the removed
  // one's panel state.
  return (
    <>
      {items.map((line, index) => (
        <QuestionPanel
          key={index}
          fieldId={id}
          index={index}
          line={line}
          isLast={index === items.length - 1}
        />
      ))}
      <AddLine lines={items.length} onAdd={() => BUS.trigger(events.pdActivities.questions.addQuestion, id)}>
        {label || 'Add Question'}
      </AddLine>
    </>
  );
}
