import { event, silent } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

/** What a coupon is opened for: the user asks for one, or decides on what somebody else has asked for. */
export type CouponPurpose = 'request' | 'approval';

export const complementary_coupon = {
  initTakeAction: event<[purpose: CouponPurpose, id?: string, title?: string | null]>(
    'app::complementary_coupon::initTakeAction',
  ),
  autoSave: event<FieldEdit>('app::complementary_coupon::autoSave'),
  takeAction: event<[purpose?: string]>('app::complementary_coupon::takeAction'),
  list: event('app::complementary_coupon::list'),
  /** The second argument tells whether the list is looked at for the daily report. */
  updateTab: event<[tab: CouponPurpose | null, isForReport: boolean]>('app""complementary_coupon::updateTab'),
  listMore: event('app::complementary_coupon::listMore'),
  flushCache: event('app::complementary_coupon::flushCache'),
  refresh: silent('app::complementary_coupon::refresh'),
  asyncParams: event<OptionsRequest>('app::complementary_coupon::asyncParams'),
  updateDateFilter: event<[date: string]>('app::complementary_coupon::updateDateFilter'),
} as const;
