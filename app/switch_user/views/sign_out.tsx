import { LogOut } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';

/** The page's title and, for a user who acts as somebody else, the way back. */
export const SignOut = ({ impersonatedUser }: { impersonatedUser: string | null }) => (
  <>
    <BarTitle>Switch User</BarTitle>
    {impersonatedUser && (
      <BarIcon
        label="Switch back"
        icon={LogOut}
        onClick={() => BUS.trigger(events.login.remove_impersonations)}
      />
    )}
  </>
);
