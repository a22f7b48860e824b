import type { OptionsCallback, SelectOption } from '../../lib/state_machine/types';
import { event, silent } from '../event';
import type { FieldEdit, OptionsRequest, SummaryCard } from './arguments';

export const bookings = {
  list: event('app::hr::bookings::list'),
  listMore: event('app::hr::bookings::listMore'),
  addNew: event<[purpose: string, requestId?: string]>('app::hr::bookings::addNew'),
  initTakeAction: silent('app::hr::bookings::initTakeAction'),
  autoSave: event<FieldEdit>('app::hr::bookings::autoSave'),
  takeAction: event('app::hr::bookings::takeAction'),
  flushCache: silent('app::hr::bookings::flushCache'),
  cards: event('app::hr::bookings::cards'),
  selectedCard: event<[card: SummaryCard]>('app::hr::bookings::selectedCard'),
  getDetails: event<[requestId: string]>('app::hr::bookings::getDetails'),
  toggleOptions: silent('app::hr::bookings::toggleOptions'),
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
} as const;
