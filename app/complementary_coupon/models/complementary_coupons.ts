import type { EventBus } from '../../context/bus';
import { CouponList } from './coupon_list';
import { RequestAction } from './request_action';

/** Coupons that the company gives away: who asked for them, and the form to ask or to decide. */
export class ComplementaryCoupons {
  readonly requestedCouponsList: CouponList;
  readonly couponAction: RequestAction;

  constructor(bus: EventBus) {
    this.requestedCouponsList = new CouponList(bus);
    this.couponAction = new RequestAction(bus, (id) => this.requestedCouponsList.dropRow({ id }));
  }

  getState() {
    return { list: this.requestedCouponsList.getState(), action: this.couponAction.getState() };
  }
}
