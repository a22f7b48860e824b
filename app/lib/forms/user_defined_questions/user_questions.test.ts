/*
 * Tests the question field through its rendered panels and, for the ids, through the model alone.
 * `showQuestions` stands in for the form: it binds the bus events that the panels send to edits of
 * the shown lines.
 */
import { expect, test } from 'vitest';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { showLines } from '../line_scenario';
import { UserQuestions } from './user_questions';

const { addQuestion, mergeQuestion, removeQuestion } = events.pdActivities.questions;
const FIELD = 'user_questions';

/**
 * Shows an empty question field whose buttons and boxes work.
 */
function showQuestions() {
  const form = showLines<UserQuestions>(FIELD, 'user_defined_questions');
  // The bus is shared by the tests of this file, so handlers bound for an earlier form are taken
  // off first.
  for (const name of [addQuestion, mergeQuestion, removeQuestion]) BUS.unbind<never>(name);
  BUS.bind(addQuestion, () => form.edit((lines) => lines.addQuestion()));
  // The first argument is the field's id, which a single field doesn't need.
  BUS.bind(mergeQuestion, (_, ...edit) => form.edit((lines) => lines.mergeQuestion(...edit)));
  BUS.bind(removeQuestion, (_, index) => form.edit((lines) => lines.removeQuestion(index)));
  return form;
}

test('a form needs no question, but each question its answer', () => {
  const form = showQuestions();
  expect(form.isValid()).toBe(true);
  form.tap('Add Question');
  // One message is for the question, the other for its answer.
  expect(form.text().match(/This field is required/g)).toHaveLength(2);
  form.type('Question', 'Who does the billing?');
  // White space alone doesn't count as an answer.
  form.type('Answer', ' ');
  expect(form.isValid()).toBe(false);
  form.type('Answer', 'The owner');
  expect(form.isValid()).toBe(true);
  form.type('Answer', '');
  // An emptied box gives null, not an empty text.
  expect(form.data()).toEqual([{ id: null, question: 'Who does the billing?', answer: null }]);
});

test('the last panel is open until it is tapped; the first tap on any closes it', () => {
  const form = showQuestions();
  form.tap('Add Question');
  form.type('Question', 'When?');
  form.tap('Add Question');
  expect(form.panels()).toEqual(['When?', '+New Question']);
  form.tap('When?');
  expect(form.panels()).toEqual(['When?', '+New Question']);
  // The tap before this one used up the first tap, so this one opens the panel.
  form.tap('When?');
  form.tap('New Question');
  expect(form.panels()).toEqual(['+When?', 'New Question']);
  form.tap('Delete When?');
  expect(form.panels()).toEqual(['+New Question']);
});

test('questions that the server knows keep their ids', () => {
  const questions = new UserQuestions();
  questions.addQuestion({ id: '7', question: 'When?', answer: 'Soon' });
  questions.addQuestion({ id: '8', question: 'Where?', answer: 'Here' });
  questions.addQuestion();
  // The edit carries no id, yet the line keeps its 8, also when the removal below moves it to the
  // front.
  questions.mergeQuestion(1, { question: 'Where?', answer: 'At the shop' });
  questions.removeQuestion(0);
  expect(questions.getData()).toEqual([
    { id: '8', question: 'Where?', answer: 'At the shop' },
    { id: null, question: null, answer: null },
  ]);
});
