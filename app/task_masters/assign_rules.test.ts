/*
 * Checks by a table what the kind of master and the chosen records demand: `missingIn` lists the
 * fields still to be filled, and the two marks say the same beside the pickers. Each row is tried
 * with nobody named to help, then with both helpers, then without an assignee.
 */
import { expect, test } from 'vitest';
import type { ChosenMaster } from './models/assign';
import { assessorMark, mentorMark, missingIn } from './models/assign_rules';

const somebody = { id: 1, label: 'Anjali Nair' };
/**
 * Assessment ids count from 1 and the names from index 0, so `template(3, 2)` is "Optional".
 */
const template = (complexity: number, assessment: number): ChosenMaster => ({
  id: complexity,
  label: 'Cash drawer',
  complexity: { id: complexity, name: 'Any' },
  assessment_type: { id: assessment, name: ['Mandatory', 'Optional', 'Not Required'][assessment - 1] },
});
/**
 * Has no `assessment_type` at all. As a task it demands nobody, while a category or group demands
 * both helpers whatever its record says.
 */
const bare: ChosenMaster = { id: 7, label: 'Old one', complexity: null };

/** Who must be named besides the assignee, and what the pickers say of it. */
test.each([
  {
    type: 'category',
    masters: [bare],
    lacks: ['mentor', 'assessedBy'],
    marks: ['(Mandatory)', '(Mandatory)'],
  },
  { type: 'group', masters: [bare], lacks: ['mentor', 'assessedBy'], marks: ['(Mandatory)', '(Mandatory)'] },
  { type: 'task', masters: [template(2, 3)], lacks: [], marks: ['', '(Not Required)'] },
  { type: 'task', masters: [template(3, 2)], lacks: ['mentor'], marks: ['(Mandatory)', '(Optional)'] },
  {
    type: 'task',
    masters: [template(1, 2), template(2, 1), bare],
    lacks: ['assessedBy'],
    marks: ['', '(Mandatory)'],
  },
  { type: 'task', masters: [bare], lacks: [], marks: ['', ''] },
  { type: 'task', masters: [], lacks: ['masters'], marks: ['', ''] },
] as const)('$type with $masters.length masters lacks $lacks', ({ type, masters, lacks, marks }) => {
  // Among several tasks the strictest counts: "Optional" beside "Mandatory" makes the assessor
  // mandatory.
  const choices = { type, masters, assignedEmployees: [somebody], mentor: null, assessedBy: null };
  expect([mentorMark(choices), assessorMark(choices)]).toEqual(marks);
  expect(missingIn(choices)).toEqual(lacks);
  const helped = { ...choices, mentor: somebody, assessedBy: somebody };
  expect(missingIn(helped)).toEqual(masters.length > 0 ? [] : ['masters']);
  // `toContain`, because the row without masters lacks those as well.
  expect(missingIn({ ...helped, assignedEmployees: [] })).toContain('assignedEmployees');
});
