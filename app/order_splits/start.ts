/*
 * Builds the order splits model and binds it to the bus it was given.
 */
import type { EventBus } from '../context/bus';
import { OrderSplitsListeners } from './listeners';
import { OrderSplits } from './models/order_splits';

export function start(bus: EventBus): OrderSplits {
  const model = new OrderSplits(bus);
  OrderSplitsListeners(bus, model);
  return model;
}
