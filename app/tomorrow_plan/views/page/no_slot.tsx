import { CalendarX } from 'lucide-preact';
import { NoRecord } from '../../../lib/views/no_record';

interface Props {
  /** The slot was to be one of the plan that is being worked through. */
  isSubmitted?: boolean;
}

/** What the page of a slot shows when none was chosen, for instance where its address was typed in. */
export const NoSlot = ({ isSubmitted = false }: Props) => (
  <NoRecord
    title={isSubmitted ? 'Submitted Plan' : 'Tomorrow Plan'}
    icon={CalendarX}
    missing="slot"
    listAddress={isSubmitted ? '/tomorrow_plan/submitted_plan' : '/tomorrow_plan/home'}
    wayOut="Show the plan"
  />
);
