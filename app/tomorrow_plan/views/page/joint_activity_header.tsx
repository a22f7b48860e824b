import { BackIcon, Bar, BarTitle } from '../../../lib/views/bar';
import type { PlanEntry } from '../../models/plan_records';
import { addRequest, rejectRequest } from '../requests';

interface Props {
  title: string;
  task: PlanEntry;
}

/** The bar over what a colleague proposes, with the two answers to it. */
export const JointActivityHeader = ({ title, task }: Props) => (
  <Bar start={<BackIcon />}>
    <BarTitle>{title}</BarTitle>
    <button type="button" class="button small quiet answer" onClick={() => rejectRequest(task)}>
      REJECT
    </button>
    <button type="button" class="button small answer" onClick={() => addRequest(task)}>
      ADD
    </button>
  </Bar>
);
