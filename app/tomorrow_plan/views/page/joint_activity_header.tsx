import { BackIcon, Bar, BarTitle } from '../../../lib/views/bar';
import type { Slot } from '../../models/plan_records';
import { addRequest, rejectRequest } from '../requests';

interface Props {
  title: string;
  request: Slot;
}

/** The bar over what a colleague proposes, with the two answers to it. */
export const JointActivityHeader = ({ title, request }: Props) => (
  <Bar start={<BackIcon />}>
    <BarTitle>{title}</BarTitle>
    <button type="button" class="button small quiet answer" onClick={() => rejectRequest(request)}>
      REJECT
    </button>
    <button type="button" class="button small answer" onClick={() => addRequest(request)}>
      ADD
    </button>
  </Bar>
);
