import { isSameId } from '../../lib/forms/choices';
import type { AssignState, ChosenMaster } from './assign';

/** Such a task needs a mentor. */
const HARD = 3;
/** A task that is assessed in this way needs an assessor. */
const MANDATORY = 1;

type Choices = Pick<AssignState, 'type' | 'masters' | 'assignedEmployees' | 'mentor' | 'assessedBy'>;

/** Whoever is to learn a whole category or group needs a mentor; of single tasks only the hard ones do. */
const needsMentor = ({ type, masters }: Choices): boolean =>
  type !== 'task' || masters.some(({ complexity }) => isSameId(complexity?.id, HARD));

const needsAssessor = ({ type, masters }: Choices): boolean =>
  type !== 'task' || masters.some((master) => isSameId(master.assessment_type?.id, MANDATORY));

export type Choice = 'assignedEmployees' | 'masters' | 'mentor' | 'assessedBy';

/** What is still to be chosen before anything can be assigned. */
export function missingIn(form: Choices): Choice[] {
  const isMissing: Readonly<Record<Choice, boolean>> = {
    assignedEmployees: form.assignedEmployees.length === 0,
    masters: form.masters.length === 0,
    mentor: form.mentor === null && needsMentor(form),
    assessedBy: form.assessedBy === null && needsAssessor(form),
  };
  return (Object.keys(isMissing) as Choice[]).filter((choice) => isMissing[choice]);
}

export const mentorMark = (form: Choices): string => (needsMentor(form) ? '(Mandatory)' : '');

/** For tasks it names the strictest of their assessments. */
export function assessorMark({ type, masters }: Choices): string {
  if (type !== 'task') return '(Mandatory)';
  const name = strictestAssessment(masters)?.name;
  return name ? `(${name})` : '';
}

const strictestAssessment = (masters: readonly ChosenMaster[]) =>
  masters
    .flatMap((master) => master.assessment_type ?? [])
    .reduce<ChosenMaster['assessment_type']>(
      (strictest, one) => (strictest && strictest.id <= one.id ? strictest : one),
      null,
    );
