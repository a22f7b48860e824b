import type { OrderLineKey } from '../../lib/forms/quotations/order_records';
import { event, silent } from '../event';
import type { CustomerSummary, FieldEdit, OptionsRequest } from './arguments';

/** What a quotation is opened for. Any other word opens a new one. */
export type QuotationMode = 'new' | 'edit' | 'approval' | 'cancelled' | 'convert_to_order';

/** The customer for whom a quotation is made or, with its number as `id`, the quotation itself. */
type Opening = [record: CustomerSummary, mode: QuotationMode];
type Submission = [custId: string, record: CustomerSummary];

export const quotations = {
  initTakeAction: event<Opening>('app::quotations::initTakeAction'),
  /** The same for who comes back to its page. */
  resume: event<Opening>('app::quotations::resume'),
  autoSave: event<FieldEdit>('app::quotations::autoSave'),
  asyncParams: event<OptionsRequest>('app::quotations::asyncParams'),
  addOrder: event<[orderType: string]>('app::quotations::addOrder'),
  putOrder:
    event<[orderType: string, lineIndex: number, key: OrderLineKey, value: unknown]>(
      'app::quotations::putOrder',
    ),
  deleteOrder: event<[orderType: string, lineIndex: number]>('app::quotations::deleteOrder'),
  refreshOrders: silent('app::quotations::refreshOrders'),
  takeAction: event<Submission>('app::quotations::takeAction'),
  list: event('app::quotations::list'),
  listMore: event('app::quotations::listMore'),
  search: event<[term: string | null]>('app::quotations::search'),
  toggleCTOR: event('app::quotations::toggleCTOR'),
  refresh: event('app::quotations::refresh'),
  flushCache: event('app::quotations::flushCache'),
  getCancelled: event('app::quotations::getCancelled'),
  showCancelledQuot: event<[quotation: CustomerSummary]>('app::quotations::showCancelledQuot'),
  convertToOrder: {
    initTakeAction: event<Opening>('app::quotations::convertToOrder::initTakeAction'),
    resume: event<Opening>('app::quotations::convertToOrder::resume'),
    autoSave: event<FieldEdit>('app::quotations::convertToOrder::autoSave'),
    asyncParams: event<OptionsRequest>('app::quotations::convertToOrder::asyncParams'),
    takeAction: event<Submission>('app::quotations::convertToOrder::takeAction'),
  },
} as const;
