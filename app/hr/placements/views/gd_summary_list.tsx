/*
 * Lists the statuses of a drive with the number of candidates in each, and opens the candidates of
 * the one tapped. The campus and drive in hand are the subject of the page, so an earlier pair can
 * be put back through chooseDrive. The summary itself is asked for by event and arrives as a prop.
 */
import { ChevronRight, MessagesSquare } from 'lucide-preact';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { CandidateStatus } from '../../../context/events/placements';
import { useRecordOfPage } from '../../../lib/views/use_record_of_page';
import { useVisit } from '../../../lib/views/visit';
import type { HubList } from '../../models/hub';
import { HubRows } from '../../views/hub_rows';
import type { CampusesState } from '../models/campuses';
import { chooseDrive, driveIn } from './choose_drive';
import { WayToDrives } from './way_to_drives';
import './placements.css';

const { placements } = events.hr;
/**
 * Serves both the visit and the retry after a failure.
 */
const load = () => BUS.trigger(placements.gdSummary);

interface Props {
  summary: HubList<CandidateStatus>;
  /** With the drive that it is about. */
  campuses: CampusesState;
}

/** How many candidates of a drive stand where. Each status leads to them. */
export function GDSummaryList({ summary, campuses }: Props) {
  // Null when there is neither a drive in hand nor one to restore; the empty list then offers the
  // way to choose one.
  const drive = useRecordOfPage({ subject: driveIn(campuses) }, chooseDrive);
  useVisit(load);
  const empty = (
    <>
      No GD summary added yet!
      {!drive && <WayToDrives />}
    </>
  );
  return (
    <main class="page fill">
      <HubRows list={summary} load={load} empty={empty} icon={MessagesSquare}>
        {(rows) => (
          <ul>
            {rows.map((status, place) => (
              <li key={place} class="row candidate-status">
                <button type="button" class="row-text" onClick={() => open(status)}>
                  <span class="row-split">
                    <span class="row-title">{status.label}</span>
                    <span class="badge">{status.count}</span>
                  </span>
                </button>
                <ChevronRight />
              </li>
            ))}
          </ul>
        )}
      </HubRows>
    </main>
  );
}

function open(status: CandidateStatus): void {
  // The status goes first, because the page opened next takes it from the state as part of its
  // subject.
  BUS.trigger(placements.updateSelected, status);
  BUS.trigger(events.ui.route, '/hr/placements/gd_candidates');
}
