import { event } from '../event';
import type { DetailPage, FieldEdit } from './arguments';

export const dealers = {
  cards: event('app::dealers::cards'),
  setLoading: event('app::dealers::setLoading'),
  toggleOptions: event('app::dealers::toggleOptions'),
  flushCache: event('app::dealers::flushCache'),
  list: event('app::dealers::list'),
  listMore: event('app::dealers::listMore'),
  initTakeAction: event('app::dealers::initTakeAction'),
  licenseAction: event('app::dealers::licenseAction'),
  autoSave: event<FieldEdit>('app::dealers::autoSave'),
  takeAction: event('app::dealers::takeAction'),
  updateData: event('app::dealers::updateData'),
  detail: event('app::dealers::detail'),
  setDropdownOpen: event('app""dealers::setDropdownOpen'),
  customer_details: event<DetailPage>('app::dealers::customer_details(cust_id|key|offset)'),
  updateTab: event('app::dealers::updateTab'),
  filter: event('app::dealers::filter'),
} as const;
