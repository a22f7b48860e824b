import { event } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

export const complementary_coupon = {
  initTakeAction: event('app::complementary_coupon::initTakeAction'),
  autoSave: event<FieldEdit>('app::complementary_coupon::autoSave'),
  takeAction: event('app::complementary_coupon::takeAction'),
  list: event('app::complementary_coupon::list'),
  updateTab: event('app""complementary_coupon::updateTab'),
  listMore: event('app::complementary_coupon::listMore'),
  flushCache: event('app::complementary_coupon::flushCache'),
  refresh: event('app::complementary_coupon::refresh'),
  asyncParams: event<OptionsRequest>('app::complementary_coupon::asyncParams'),
  updateDateFilter: event('app::complementary_coupon::updateDateFilter'),
} as const;
