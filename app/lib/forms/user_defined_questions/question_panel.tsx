/*
 * Shows one question and its answer in a panel that folds. Edits and removal go out over the bus
 * with the field's id and the line's index.
 */
import { memo } from 'preact/compat';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { LineState } from '../line_field';
import { LinePanel, useOpenUntilTapped } from '../line_panel';
import { LongTextEntry } from '../text_entry';
import type { QuestionTexts } from './user_questions';

const { removeQuestion, mergeQuestion } = events.pdActivities.questions;

interface Props {
  fieldId: string;
  index: number;
  line: LineState<QuestionTexts>;
  isLast: boolean;
}

/** One question with its answer. */
export const QuestionPanel = memo(({ fieldId, index, line, isLast }: Props) => {
  // Until its first tap, a panel is open just while it is the last. That tap closes it, even if it
  // was closed already; later taps switch it.
  const [isOpen, toggle] = useOpenUntilTapped(isLast);
  const { question, answer } = line.entries;
  // The model sets both texts at once, so the one that wasn't edited is sent along with its
  // present value.
  const merge = (changes: Partial<QuestionTexts>) =>
    BUS.trigger(mergeQuestion, fieldId, index, {
      question: question.value,
      answer: answer.value,
      ...changes,
    });
  return (
    <LinePanel
      index={index}
      missing={line.missing}
      title={question.value || 'New Question'}
      isOpen={isOpen}
      toggle={toggle}
      remove={() => BUS.trigger(removeQuestion, fieldId, index)}
    >
      <LongTextEntry label="Question" entry={question} onText={(text) => merge({ question: text || null })} />
      <LongTextEntry label="Answer" entry={answer} onText={(text) => merge({ answer: text || null })} />
    </LinePanel>
  );
});
