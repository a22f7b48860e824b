import { event } from '../event';
import type { CustomerSummary, FieldEdit, OptionsRequest } from './arguments';

/** The employee whose form is open. */
export interface EmployeeReference {
  readonly employeeId: string;
  readonly employeeName: string;
}

export const partners = {
  initOrdersForm: event<[customer: CustomerSummary]>('app::partners::initOrdersForm'),
  autoSave: event<FieldEdit>('app::partners::autoSave'),
  takeAction: event<[custId: string, order: CustomerSummary]>('app::partners::takeAction'),
  addOrder: event<[orderType: string]>('app::partners::addOrder'),
  putOrder:
    event<[orderType: string, lineIndex: number, key: string, value: unknown]>('app::partners::putOrder'),
  deleteOrder: event<[orderType: string, lineIndex: number]>('app::partners::deleteOrder'),
  employees: {
    list: event('app::partners::employees::list'),
    add: event('app::partners::employees::add'),
    edit: event<[employee: EmployeeReference, values: Readonly<Record<string, unknown>>]>(
      'app::partners::employees::edit',
    ),
    autoSave: event<FieldEdit>('app::partners::employees::autoSave'),
    takeAction: event('app::partners::employees::takeAction'),
    asyncParams: event<OptionsRequest>('app::partners::employees::asyncParams'),
  },
  asyncParams: event<OptionsRequest>('app::partners::asyncParams'),
} as const;
