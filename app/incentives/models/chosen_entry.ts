import type { IncentiveItem, TeamMemberIncentive } from '../../context/events/incentives';

type Entry = IncentiveItem | TeamMemberIncentive | null;

/** The item whose orders are to be listed, if the last choice was one. */
export const chosenItem = (entry: Entry): IncentiveItem | null =>
  entry && !('emp_id' in entry) ? entry : null;

/** The member of the team to be shown, if the last choice was one. */
export const chosenMember = (entry: Entry): TeamMemberIncentive | null =>
  entry && 'emp_id' in entry ? entry : null;
