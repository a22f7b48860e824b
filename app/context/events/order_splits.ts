import type { SplitLine } from '../../lib/forms/order_splits/split_product';
import type { Id } from '../../lib/forms/quotations/order_records';
import { event } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

/** Whose products are split, and the outlet that they go to. */
export interface SplitRequest {
  readonly cust_id: string;
  /** The outlet's name, if it has one. */
  readonly cust_name?: string | null;
  readonly lead_id: string;
}

export const orderSplits = {
  listMore: event('app::orderSplits::listMore'),
  search: event<[term: string | null]>('app::orderSplits::search'),
  flushCache: event('app::orderSplits::flushCache'),
  refresh: event('app::orderSplits::refresh'),
  list: event('app::orderSplits::list'),
  initTakeAction: event<[request: SplitRequest]>('app::orderSplits::initTakeAction'),
  autoSave: event<FieldEdit>('app::orderSplits::autoSave'),
  asyncParams: event<OptionsRequest>('app::orderSplits::asyncParams'),
  takeAction: event('app::orderSplits::takeAction'),
  addOrder: event('app::orderSplits::addOrder'),
  putOrder: event<[lineIndex: number, attribute: keyof SplitLine, value: Id | null]>(
    'app::orderSplits::putOrder',
  ),
  deleteOrder: event<[lineIndex: number]>('app::orderSplits::deleteOrder'),
} as const;
