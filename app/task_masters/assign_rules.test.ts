import { expect, test } from 'vitest';
import type { ChosenMaster } from './models/assign';
import { assessorMark, isComplete, mentorMark } from './models/assign_rules';

const somebody = { id: 1, label: 'Anjali Nair' };
const template = (complexity: number, assessment: number): ChosenMaster => ({
  id: complexity,
  label: 'Cash drawer',
  complexity: { id: complexity, name: 'Any' },
  assessment_type: { id: assessment, name: ['Mandatory', 'Optional', 'Not Required'][assessment - 1] },
});
const bare: ChosenMaster = { id: 7, label: 'Old one', complexity: null };

/** Who must be named besides the assignee, and what the pickers say of it. */
test.each([
  { type: 'category', masters: [bare], needs: 'both', marks: ['(Mandatory)', '(Mandatory)'] },
  { type: 'group', masters: [bare], needs: 'both', marks: ['(Mandatory)', '(Mandatory)'] },
  { type: 'task', masters: [template(2, 3)], needs: 'nobody', marks: ['', '(Not Required)'] },
  { type: 'task', masters: [template(3, 2)], needs: 'mentor', marks: ['(Mandatory)', '(Optional)'] },
  {
    type: 'task',
    masters: [template(1, 2), template(2, 1), bare],
    needs: 'assessor',
    marks: ['', '(Mandatory)'],
  },
  { type: 'task', masters: [bare], needs: 'nobody', marks: ['', ''] },
  { type: 'task', masters: [], needs: 'a master', marks: ['', ''] },
] as const)('$type with $masters.length masters needs $needs', ({ type, masters, needs, marks }) => {
  const choices = { type, masters, assignedEmployees: [somebody], mentor: null, assessedBy: null };
  expect([mentorMark(choices), assessorMark(choices)]).toEqual(marks);
  const complete = {
    nobody: isComplete(choices),
    mentor: isComplete({ ...choices, mentor: somebody }),
    assessor: isComplete({ ...choices, assessedBy: somebody }),
    both: isComplete({ ...choices, mentor: somebody, assessedBy: somebody }),
  };
  expect(complete).toEqual({
    nobody: needs === 'nobody',
    mentor: needs === 'nobody' || needs === 'mentor',
    assessor: needs === 'nobody' || needs === 'assessor',
    both: needs !== 'a master',
  });
  expect(isComplete({ ...choices, mentor: somebody, assessedBy: somebody, assignedEmployees: [] })).toBe(
    false,
  );
});
