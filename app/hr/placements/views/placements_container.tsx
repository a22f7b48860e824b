/*
 * Lets the user pick a campus and then a drive, and shows the tiles for that drive once one is
 * chosen. The campuses are fetched when the page appears, and each choice goes out as a saveModel
 * event with 'clg' or 'drive' as its field. The choices are not kept here: they return through the
 * campuses prop, from which both boxes and the tiles are drawn.
 */
import { type LucideIcon, MessagesSquare, UserCheck } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { ComboFor } from '../../../lib/state_machine/views/combo_for';
import { Loader } from '../../../lib/views/loader';
import { gotoUrl } from '../../../routes';
import { type CampusesState, chosenCampus, chosenDrive } from '../models/campuses';
import './placements.css';

const { placements } = events.hr;

/**
 * The id serves as the key of the tile, and the route is where a tap leads.
 */
interface Card {
  readonly id: string;
  readonly label: string;
  readonly icon: LucideIcon;
  readonly route: string;
}

/** What a drive consists of. */
const CARDS: readonly Card[] = [
  { id: 'gd', label: 'Group Discussion', icon: MessagesSquare, route: '/hr/placements/gd_summary' },
  { id: 'interviews', label: 'Interviews', icon: UserCheck, route: '/hr/placements/interviews' },
];

interface Props {
  campuses: CampusesState;
  /** That of the route. */
  subAction: string | undefined;
}

/** Chooses a campus and one of its drives, and leads to what happens there. */
export function PlacementsContainer({ campuses, subAction }: Props) {
  // The empty list of dependencies makes this run once per mount, not after every choice.
  useEffect(() => BUS.trigger(placements.fetchClgDrives), []);
  // Colleges are null until they have come, which the first box is given as undefined. The second
  // box gets its options from the chosen campus alone, so it has none before a campus is chosen.
  // Choosing another campus sets the drive back to null, and a new one has to be picked.
  const { colleges, selectedCollege, selectedDrive, loading } = campuses;
  return (
    <>
      <main class="page cards">
        <div class="card">
          <div class="card-body fields recruitment-drive">
            <ComboFor
              options={colleges ?? undefined}
              selectedVal={selectedCollege}
              changeHandler={(id) => BUS.trigger(placements.saveModel, 'clg', id)}
              placeholder="Select Campus"
            />
            <ComboFor
              options={chosenCampus(campuses)?.drives}
              selectedVal={selectedDrive}
              changeHandler={(id) => BUS.trigger(placements.saveModel, 'drive', id)}
              placeholder="Select Drive"
            />
          </div>
        </div>
        {chosenDrive(campuses) && (
          <ul class="hub recruitment">
            {CARDS.map(({ id, label, icon: Icon, route }) => (
              <li key={id}>
                <button
                  type="button"
                  class="hub-tile"
                  data-ga-category="HR"
                  data-ga-action="/Recruitment"
                  onClick={gotoUrl(route)}
                >
                  <Icon />
                  {label}
                </button>
              </li>
            ))}
          </ul>
        )}
        {subAction === 'interviews' && (
          <p class="note" role="status">
            Interviews are not available yet.
          </p>
        )}
      </main>
      {loading && <Loader />}
    </>
  );
}
