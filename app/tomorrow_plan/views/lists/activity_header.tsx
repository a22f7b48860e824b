import { BackIcon, BarTitle } from '../../../lib/views/bar';
import { gotoUrl, router } from '../../../routes';
import { AddIcon } from './container_header';

interface Props {
  purpose?: 'joint_activity';
}

const HOME = '/tomorrow_plan/home';

/** The title of a list that the plan leads to, with the way back. */
export const ActivityHeader = ({ purpose }: Props) =>
  purpose === 'joint_activity' ? (
    <>
      <BackIcon onClick={() => router.back(1, HOME)} />
      <BarTitle>Joint Activities</BarTitle>
    </>
  ) : (
    <>
      <BackIcon onClick={gotoUrl(HOME, true)} />
      <BarTitle>Submitted Plan</BarTitle>
      <AddIcon address="/today_plan/tasks" />
    </>
  );
