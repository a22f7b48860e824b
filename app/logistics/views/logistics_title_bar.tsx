import { CirclePlus } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { UserAuthorization } from '../../lib/user_authorization';
import { BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';

/** The list's title, and the way to ask for more material. */
export const LogisticsTitleBar = () => (
  <>
    <BarTitle>Logistics</BarTitle>
    {UserAuthorization.authorized('logistics', 'write') && (
      <BarIcon
        label="Add"
        icon={CirclePlus}
        data-ga-category="logistics"
        data-ga-action="add"
        onClick={openForm}
      />
    )}
  </>
);

function openForm(): void {
  BUS.trigger(events.logistics.initTakeAction);
  BUS.trigger(events.ui.route, '/logistics/action');
}
