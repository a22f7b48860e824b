/*
 * Shows the candidates of the chosen status in the chosen drive and lets a search narrow them.
 * State comes in through the props and leaves only as events: the visit and a retry ask for the
 * list, and the row list asks for further pages as needed.
 */
import { Users } from 'lucide-preact';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { RowList } from '../../../lib/views/row_list';
import { useRecordOfPage } from '../../../lib/views/use_record_of_page';
import { useVisit } from '../../../lib/views/visit';
import type { CampusesState } from '../models/campuses';
import type { CandidateListState } from '../models/candidate_list';
import { found, isSearched } from '../models/candidate_search';
import { CandidateRow } from './candidate_row';
import { chooseDrive, driveIn } from './choose_drive';
import { WayToDrives } from './way_to_drives';

const { placements } = events.hr;

interface Props {
  list: CandidateListState;
  /** With the drive whose candidates they are. */
  campuses: CampusesState;
}

/** The candidates of a status, or those of them in whom the search finds its text. */
export function Candidates({ list, campuses }: Props) {
  const { expel, selectedData: status, searchTerm } = list;
  const drive = driveIn(campuses);
  // The page has a subject only when both a status and a drive are chosen. To take up an earlier
  // one, the drive has to be restored before the status, because choosing a campus clears the
  // status.
  const chosen = useRecordOfPage({ subject: status && drive && { status, drive } }, (before) => {
    chooseDrive(before.drive);
    BUS.trigger(placements.updateSelected, before.status);
  });
  useVisit(() => BUS.trigger(placements.list));
  // One flag decides both the words for an empty list and whether RowList treats the rows as
  // whole.
  const searched = isSearched(searchTerm);
  const empty = (
    <>
      {searched ? 'No results found.' : 'No Candidates yet!'}
      {!chosen && <WayToDrives />}
    </>
  );
  return (
    <main class="page fill">
      <RowList
        list={expel}
        rows={expel.candidates && found(expel.candidates, searchTerm)}
        nextPage={placements.listMore}
        reload={placements.list}
        whole={searched}
        icon={Users}
        empty={empty}
      >
        {(candidate) => <CandidateRow key={candidate.id} candidate={candidate} />}
      </RowList>
    </main>
  );
}
