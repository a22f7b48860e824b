import type { PlanEntry } from '../../models/plan_records';

interface Props {
  title: string;
  task: PlanEntry;
}

/** The bar over what a colleague proposes, with the two answers to it. */
export const JointActivityHeader = (_: Props) => null;
