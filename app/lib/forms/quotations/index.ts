/*
 * Defines the field types for five kinds of order lines. They share one editor, and each makes an
 * Orders model from its type name and the class of its lines, so a new kind needs only those two.
 */
import type { FieldType } from '../../state_machine/plugins/field_type';
import { ASA } from './asa';
import { QuotationOrders } from './editor';
import { Installation } from './installation';
import { Order } from './order';
import type { OrderType } from './order_records';
import { type LineClass, Orders } from './orders';
import { Upgradation } from './upgradation';

const orderField = (type: OrderType, Line: LineClass): FieldType => ({
  Editor: QuotationOrders,
  model: (_, form) => new Orders(type, Line, form),
  readsForm: true,
});

export const licences = orderField('quotation_license_order', Installation);
export const services = orderField('quotation_service_order', Order);
export const upgradations = orderField('quotation_upgradation_order', Upgradation);
export const asa = orderField('quotation_asa_order', ASA);
/**
 * Shares its line class with upgradations; the type name alone tells the two apart.
 */
export const subscriptions = orderField('quotation_subscription_order', Upgradation);
