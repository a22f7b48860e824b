import { event, silent } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

/** How many candidates of a drive stand at one point. */
export interface CandidateStatus {
  readonly id: string;
  readonly label: string;
  readonly count: string | number;
}

export interface Candidate {
  readonly id: string;
  readonly candidate_name: string;
  readonly role?: string | null;
  readonly stream?: string | null;
  readonly mobile?: string | null;
  readonly mail?: string | null;
}

/** Where a candidate stands: in the drive of which campus, and at which status. */
export interface Standing {
  readonly campus: string | null;
  readonly drive: string | null;
  readonly status: string | undefined;
}

export const placements = {
  fetchClgDrives: event('app::hr::placements::fetchClgDrives'),
  gdSummary: event('app::hr::placements::gdSummary'),
  list: event('app::hr::placements::list'),
  listMore: event('app::hr::placements::listMore'),
  saveModel: event<[select: 'clg' | 'drive', id: string]>('app::hr::placements::saveModel'),
  updateSelected: event<[status: CandidateStatus]>('app::hr::placements::updateSelected'),
  updateSearchTerm: event<[term: string]>('app::hr::placements::updateSearchTerm'),
  toggleSearch: silent('app::hr::placements::toggleSearch'),
  initTakeAction: event<[purpose: string, candidate: Candidate, standing?: Standing]>(
    'app::hr::placements::initTakeAction',
  ),
  autoSave: event<FieldEdit>('app::hr::placements::autoSave'),
  takeAction: event('app::hr::placements::takeAction'),
  asyncParams: event<OptionsRequest>('app::hr::placements::asyncParams'),
} as const;
