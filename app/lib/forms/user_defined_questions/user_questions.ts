import type { Id } from '../choices';
import { type Checks, LineField } from '../line_field';
import { Required } from '../validators';

/** What was asked, and the answer to it. */
export interface QuestionTexts {
  readonly question: string | null;
  readonly answer: string | null;
}

interface Question extends QuestionTexts {
  /** None until the server knows the question. */
  readonly id: Id | null;
}

const BLANK: Question = { id: null, question: null, answer: null };

const required = [Required()];

/** Questions that the user writes down with their answers. There need not be any. */
export class UserQuestions extends LineField<Question> {
  /** Begins with those that came with the form. */
  constructor(given?: unknown) {
    super(BLANK, []);
    this.putDraft(given);
  }

  getData(): readonly Question[] {
    return this.lines.map(({ id, question, answer }) => ({ id, question, answer }));
  }

  addQuestion(question?: Partial<Question>): void {
    this.add(question);
  }

  mergeQuestion(index: number, { question, answer }: QuestionTexts): void {
    this.change(index, { question, answer });
  }

  removeQuestion(index: number): void {
    this.remove(index);
  }

  protected checksOf(): Checks<Question> {
    return { question: required, answer: required };
  }

  protected override hasEnoughLines(): boolean {
    return true;
  }
}
