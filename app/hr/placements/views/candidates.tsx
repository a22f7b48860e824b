import { Users } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { RowList } from '../../../lib/views/row_list';
import type { CandidateListState } from '../models/candidate_list';
import { found, isSearched } from '../models/candidate_search';
import { CandidateRow } from './candidate_row';
import { WayToDrives } from './way_to_drives';

const { placements } = events.hr;

/** The candidates of a status, or those of them in whom the search finds its text. */
export function Candidates({ list }: { list: CandidateListState }) {
  useEffect(() => BUS.trigger(placements.list), []);
  const { expel, selectedData, searchTerm } = list;
  const searched = isSearched(searchTerm);
  const empty = (
    <>
      {searched ? 'No results found.' : 'No Candidates yet!'}
      {!selectedData && <WayToDrives />}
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
