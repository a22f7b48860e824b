import type { OptionsCallback, SelectOption } from '../../lib/state_machine/types';
import { event } from '../event';
import type { FieldEdit, OptionsRequest, SummaryCard } from './arguments';

/** A rule of the company, and where to read it. */
export interface Policy {
  readonly label: string;
  readonly menus?: readonly { readonly label: string; readonly link: string }[] | null;
}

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

export const hr = {
  teamPage: {
    search: event<[text: string | null]>('app::hr::teamPage::search'),
    load: event('app::hr::teamPage::load'),
    refresh: event('app::hr::teamPage::refresh'),
  },
  holidays: {
    load: event<[yearId: string | null]>('app::hr::holidays::load'),
  },
  bookings: {
    list: event('app::hr::bookings::list'),
    listMore: event('app::hr::bookings::listMore'),
    addNew: event<[purpose: string, requestId?: string]>('app::hr::bookings::addNew'),
    initTakeAction: event('app::hr::bookings::initTakeAction'),
    autoSave: event<FieldEdit>('app::hr::bookings::autoSave'),
    takeAction: event('app::hr::bookings::takeAction'),
    flushCache: event('app::hr::bookings::flushCache'),
    cards: event('app::hr::bookings::cards'),
    selectedCard: event<[card: SummaryCard]>('app::hr::bookings::selectedCard'),
    getDetails: event<[requestId: string]>('app::hr::bookings::getDetails'),
    toggleOptions: event('app::hr::bookings::toggleOptions'),
    addPassengers: event('app::hr::bookings::addPassengers'),
    updatePassengers: event<[lineIndex: number, attribute: string, value: unknown]>(
      'app::hr::bookings::updatePassengers',
    ),
    deletePassengers: event<[lineIndex: number]>('app::hr::bookings::deletePassengers'),
    getEmpPartner: event<[text: string, callback: OptionsCallback]>('app::hr::bookings::getEmpPartner'),
    fetchProofDetails: event<[lineIndex: number, employee: SelectOption | null]>(
      'app::hr::bookings::fetchProofDetails',
    ),
    asyncParams: event<OptionsRequest>('app::hr::bookings::asyncParams'),
  },
  personalDetails: {
    initTakeAction: event('app::hr::personalDetails::initTakeAction'),
    autoSave: event<FieldEdit>('app::hr::personalDetails::autoSave'),
    takeAction: event('app::hr::personalDetails::takeAction'),
    updateProfileEditStatus: event<[isEdited: boolean]>('app::hr::personalDetails::updateProfileEditStatus'),
    asyncParams: event<OptionsRequest>('app::hr::personalDetails::asyncParams'),
  },
  policies: {
    fetch: event('app::hr::policies::fetch'),
    update: event<[policy: Policy]>('app::hr::policies::update'),
  },
  placements: {
    fetchClgDrives: event('app::hr::placements::fetchClgDrives'),
    gdSummary: event('app::hr::placements::gdSummary'),
    list: event('app::hr::placements::list'),
    listMore: event('app::hr::placements::listMore'),
    saveModel: event<[select: 'clg' | 'drive', id: string]>('app::hr::placements::saveModel'),
    updateSelected: event<[status: CandidateStatus]>('app::hr::placements::updateSelected'),
    updateSearchTerm: event<[term: string]>('app::hr::placements::updateSearchTerm'),
    toggleSearch: event('app::hr::placements::toggleSearch'),
    initTakeAction: event<[purpose: string, candidate: Candidate]>('app::hr::placements::initTakeAction'),
    autoSave: event<FieldEdit>('app::hr::placements::autoSave'),
    takeAction: event('app::hr::placements::takeAction'),
    asyncParams: event<OptionsRequest>('app::hr::placements::asyncParams'),
  },
} as const;
