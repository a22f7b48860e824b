/*
 * Builds the feature's models on the given bus and binds their events before handing them over.
 */
import type { EventBus } from '../context/bus';
import { ComplementaryCouponListeners } from './listeners';
import { ComplementaryCoupons } from './models/complementary_coupons';

export function start(bus: EventBus): ComplementaryCoupons {
  const model = new ComplementaryCoupons(bus);
  ComplementaryCouponListeners(bus, model);
  return model;
}
