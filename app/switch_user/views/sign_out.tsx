import { Undo2 } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BarTitle } from '../../lib/views/bar';

/** The page's title and, for a user who acts as somebody else, the way back. */
export const SignOut = ({ impersonatedUser }: { impersonatedUser: string | null }) => (
  <>
    <BarTitle>Switch User</BarTitle>
    {impersonatedUser && (
      <button type="button" class="bar-chip" onClick={() => BUS.trigger(events.login.remove_impersonations)}>
        <Undo2 />
        Switch back
      </button>
    )}
  </>
);
