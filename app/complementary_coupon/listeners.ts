/*
 * Connects the coupon events to the list model and the form model, so that views need no reference
 * to either.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { ComplementaryCoupons } from './models/complementary_coupons';

const { complementary_coupon: coupons } = events;

export function ComplementaryCouponListeners(bus: EventBus, model: ComplementaryCoupons): void {
  const { requestedCouponsList: list, couponAction: action } = model;
  bus.bind(coupons.list, () => list.fetch());
  bus.bind(coupons.listMore, () => list.moreRows());
  bus.bind(coupons.updateTab, (tab, isForReport) => list.updateTab(tab, isForReport));
  bus.bind(coupons.updateDateFilter, (date) => list.updateDateFilter(date));
  bus.bind(coupons.flushCache, () => list._flushCache());

  // A new request comes without id and title, and its subject holds null for both.
  bus.bind(coupons.initTakeAction, (purpose, id, title) =>
    action.init({ purpose, id: id ?? null, title: title ?? null }),
  );
  // A purpose sent along is dropped here, as the model goes by the subject it was opened with.
  bus.bind(coupons.takeAction, () => action.takeAction());
  FormListeners(bus, coupons, action.actionable);
}
