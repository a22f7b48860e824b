import { Plus, RotateCcwClock } from 'lucide-preact';
import { BarTitle } from '../../../lib/views/bar';
import { BarIcon } from '../../../lib/views/bar_icon';
import { gotoUrl } from '../../../routes';

/** The title of the plan that is being made, with the ways to the last plan and to new slots. */
export const ContainerHeader = () => (
  <>
    <BarTitle>Tomorrow Plan</BarTitle>
    <BarIcon
      label="Submitted plan"
      icon={RotateCcwClock}
      data-ga-category="tomorrow-plan"
      data-ga-action="history_view"
      onClick={gotoUrl('/tomorrow_plan/submitted_plan')}
    />
    <AddIcon address="/tomorrow_plan/tasks" />
  </>
);

/** Leads to what can be planned. */
export const AddIcon = ({ address }: { address: string }) => (
  <BarIcon
    label="Add to plan"
    icon={Plus}
    data-ga-category="tomorrow-plan"
    data-ga-action="add"
    onClick={gotoUrl(address)}
  />
);
