import type { CompositeTypes } from '../../state_machine/plugins/composite_types';
import { ASA } from './asa';
import { Installation } from './installation';
import { Order } from './order';
import { ordersOf } from './orders';
import { Subscription, Upgradation } from './upgradation';

export const compositeTypes: CompositeTypes = {
  quotation_license_order: { Model: ordersOf('quotation_license_order', Installation) },
  quotation_service_order: { Model: ordersOf('quotation_service_order', Order) },
  quotation_upgradation_order: { Model: ordersOf('quotation_upgradation_order', Upgradation) },
  quotation_asa_order: { Model: ordersOf('quotation_asa_order', ASA) },
  quotation_subscription_order: { Model: ordersOf('quotation_subscription_order', Subscription) },
};
