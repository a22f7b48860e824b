import { event } from '../event';
import type { CustomerSummary, FieldEdit } from './arguments';

export const partners = {
  initOrdersForm: event<[customer: CustomerSummary]>('app::partners::initOrdersForm'),
  autoSave: event<FieldEdit>('app::partners::autoSave'),
  takeAction: event('app::partners::takeAction'),
  addOrder: event<[orderType: string]>('app::partners::addOrder'),
  putOrder:
    event<[orderType: string, lineIndex: number, key: string, value: unknown]>('app::partners::putOrder'),
  deleteOrder: event<[orderType: string, lineIndex: number]>('app::partners::deleteOrder'),
  employees: {
    list: event('app::partners::employees::list'),
    add: event('app::partners::employees::add'),
    edit: event('app::partners::employees::edit'),
    autoSave: event<FieldEdit>('app::partners::employees::autoSave'),
    takeAction: event('app::partners::employees::takeAction'),
  },
} as const;
