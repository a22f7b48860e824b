import { BarTitle } from '../../../lib/views/bar';

interface Props {
  purpose?: 'joint_activity';
}

/** The title of a list that the plan leads to. It stands in the page's bar. */
export const ActivityHeader = ({ purpose }: Props) => (
  <BarTitle>{purpose === 'joint_activity' ? 'Joint Activities' : 'Submitted Plan'}</BarTitle>
);
