import type { CompositeTypes } from '../../state_machine/plugins/composite_type';
import { ASA } from './asa';
import { QuotationOrders } from './editor';
import { Installation } from './installation';
import { Order } from './order';
import type { OrderType } from './order_records';
import { type LineClass, ordersOf } from './orders';
import { Upgradation } from './upgradation';

const orderField = (type: OrderType, Line: LineClass): CompositeTypes => ({
  [type]: { Model: ordersOf(type, Line), Editor: QuotationOrders },
});

export const compositeTypes: CompositeTypes = {
  ...orderField('quotation_license_order', Installation),
  ...orderField('quotation_service_order', Order),
  ...orderField('quotation_upgradation_order', Upgradation),
  ...orderField('quotation_asa_order', ASA),
  ...orderField('quotation_subscription_order', Upgradation),
};
