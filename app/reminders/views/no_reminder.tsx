import { Bell } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BackIcon, Bar, BarTitle } from '../../lib/views/bar';
import { EmptyState } from '../../lib/views/empty_state';

/** What an address shows that leads to no reminder, for instance after the app was started anew. */
export function NoReminder({ listAddress }: { listAddress: string }) {
  const showList = () => BUS.trigger(events.ui.route, listAddress);
  return (
    <>
      <Bar start={<BackIcon onClick={showList} />}>
        <BarTitle>Reminders</BarTitle>
      </Bar>
      <main class="page">
        <EmptyState icon={Bell}>
          There is no reminder here.
          <button type="button" class="button quiet" onClick={showList}>
            Show the list
          </button>
        </EmptyState>
      </main>
    </>
  );
}
