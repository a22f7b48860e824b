import { event } from '../event';
import type { FieldEdit } from './arguments';

export const hr = {
  teamPage: {
    search: event('app::hr::teamPage::search'),
    load: event('app::hr::teamPage::load'),
    refresh: event('app::hr::teamPage::refresh'),
  },
  holidays: {
    load: event('app::hr::holidays::load'),
  },
  bookings: {
    list: event('app::hr::bookings::list'),
    listMore: event('app::hr::bookings::listMore'),
    addNew: event('app::hr::bookings::addNew'),
    initTakeAction: event('app::hr::bookings::initTakeAction'),
    autoSave: event<FieldEdit>('app::hr::bookings::autoSave'),
    takeAction: event('app::hr::bookings::takeAction'),
    flushCache: event('app::hr::bookings::flushCache'),
    cards: event('app::hr::bookings::cards'),
    selectedCard: event('app::hr::bookings::selectedCard'),
    getDetails: event('app::hr::bookings::getDetails'),
    toggleOptions: event('app::hr::bookings::toggleOptions'),
    addPassengers: event('app::hr::bookings::addPassengers'),
    updatePassengers: event('app::hr::bookings::updatePassengers'),
    deletePassengers: event('app::hr::bookings::deletePassengers'),
    getEmpPartner: event('app::hr::bookings::getEmpPartner'),
    fetchProofDetails: event('app::hr::bookings::fetchProofDetails'),
  },
  personalDetails: {
    initTakeAction: event('app::hr::personalDetails::initTakeAction'),
    autoSave: event<FieldEdit>('app::hr::personalDetails::autoSave'),
    takeAction: event('app::hr::personalDetails::takeAction'),
    updateProfileEditStatus: event('app::hr::personalDetails::updateProfileEditStatus'),
  },
  policies: {
    fetch: event('app::hr::policies::fetch'),
    update: event('app::hr::policies::update'),
  },
  placements: {
    fetchClgDrives: event('app::hr::placements::fetchClgDrives'),
    gdSummary: event('app::hr::placements::gdSummary'),
    list: event('app::hr::placements::list'),
    listMore: event('app::hr::placements::listMore'),
    saveModel: event('app::hr::placements::saveModel'),
    updateSelected: event('app::hr::placements::updateSelected'),
    updateSearchTerm: event<[term: string]>('app::hr::placements::updateSearchTerm'),
    toggleSearch: event('app::hr::placements::toggleSearch'),
    initTakeAction: event('app::hr::placements::initTakeAction'),
    autoSave: event<FieldEdit>('app::hr::placements::autoSave'),
    takeAction: event('app::hr::placements::takeAction'),
  },
} as const;
