import { event } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

export const dealerOrderEntry = {
  initTakeAction: event('app::dealerOrderEntry::initTakeAction'),
  autoSave: event<FieldEdit>('app::dealerOrderEntry::autoSave'),
  takeAction: event('app::dealerOrderEntry::takeAction'),
  addOrder: event<[orderType: string]>('app::dealerOrderEntry::addOrder'),
  putOrder: event<[orderType: string, lineIndex: number, key: string, value: unknown]>(
    'app::dealerOrderEntry::putOrder',
  ),
  deleteOrder: event<[orderType: string, lineIndex: number]>('app::dealerOrderEntry::deleteOrder'),
  asyncParams: event<OptionsRequest>('app::dealerOrderEntry::asyncParams'),
} as const;
