import { event } from '../event';

export const partners = {
  initOrdersForm: event('app::partners::initOrdersForm'),
  autoSave: event('app::partners::autoSave'),
  takeAction: event('app::partners::takeAction'),
  addOrder: event('app::partners::addOrder'),
  putOrder: event('app::partners::putOrder'),
  deleteOrder: event('app::partners::deleteOrder'),
  employees: {
    list: event('app::partners::employees::list'),
    add: event('app::partners::employees::add'),
    edit: event('app::partners::employees::edit'),
    autoSave: event('app::partners::employees::autoSave'),
    takeAction: event('app::partners::employees::takeAction'),
  },
} as const;
