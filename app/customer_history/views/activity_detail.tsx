/*
 * Shows the selected activity as pairs of label and value, or the page for no customer when there
 * is no activity to show. The player is set up once for the whole page, and its play function is
 * passed down to each value, so all recordings share one player.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { DetailValue } from '../../lib/customers/detail_groups';
import { type Playback, RecordingLink, usePlayer } from '../../lib/customers/views/player';
import { formattedDate } from '../../lib/dates';
import { recordsIn } from '../../lib/values';
import { LatestReleasesHeader } from '../../lib/views/latest_releases_header';
import { Pair } from '../../lib/views/pair';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import type { RouteOptions } from '../../routes';
import type { ActivitiesState } from '../models/ticket_activities';
import { NoCustomer } from './history_rows';

interface Props {
  activities: ActivitiesState;
  options: RouteOptions;
}

/** All that is known of one activity. */
export function ActivityDetail({ activities, options }: Props) {
  // The callback puts the record it is given back into the model as the selected activity.
  const activity = useRecordOfPage({ subject: activities.expel.selectedActivity }, (before) =>
    BUS.trigger(events.customer_history.support.updateActivity, before),
  );
  // Has to stay above the early return below, as hooks must run in the same order on every render.
  const { play, player } = usePlayer(options);
  if (!activity) return <NoCustomer />;
  const elements = recordsIn<DetailValue>(activity.elements);
  return (
    <>
      <LatestReleasesHeader title={activity.group_title ?? ''} />
      {player}
      <main class="page cards">
        {elements.length > 0 && (
          <section class="card">
            <dl class="card-body card-lead">
              {elements.map((element, place) => (
                <Pair key={place} label={element.label}>
                  <Value element={element} play={play} />
                </Pair>
              ))}
            </dl>
          </section>
        )}
      </main>
    </>
  );
}

/**
 * Only dates and recordings get special treatment. A value of another type is shown just as it
 * came.
 */
function Value({ element, play }: { element: DetailValue; play: Playback }) {
  const { type, value } = element;
  if (type === 'datetime') return formattedDate(value, 'DD/MM/YYYY, hh:mm a');
  if (type !== 'audio') return value;
  return (
    <RecordingLink clip={element} play={play}>
      Play
    </RecordingLink>
  );
}
