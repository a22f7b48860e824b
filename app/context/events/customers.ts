import type { SearchType } from '../../lib/customers/customer_records';
import type { PastChat } from '../../lib/customers/detail_groups';
import type { OptionsCallback } from '../../lib/state_machine/types';
import { event } from '../event';
import type {
  CustomerSummary,
  DetailPage,
  FieldEdit,
  OptionsRequest,
  OutstandingOrder,
  TakenPicture,
} from './arguments';

/** What the user says of a contact person. The designation is an id of a master list. */
export interface PersonEdit {
  readonly contact_name?: string | null;
  readonly designation_id?: string | null;
}

/** What the user says of one way to reach a person. Types and groups are ids of master lists. */
export interface ContactEdit {
  readonly contact_type?: string | null;
  readonly value?: string | null;
  readonly contact_group_id?: readonly string[] | null;
}

export const customers = {
  ui: {
    toggle_search: event('app::customers::ui:toggle_search(none)'),
  },
  edit: {
    init: event<[custId: string]>('app::customers::edit::init_edit(custId)'),
    autoSave: event<FieldEdit>('app::customers::edit::autoSave(element|value)'),
    take_action: event<[customer: CustomerSummary]>('app::customers::edit::take_action(none)'),
    add_customer: event<[fieldId: string]>('app::customers::edit::add_customer(fieldId)'),
    add_contact: event<[fieldId: string, personIndex: number]>('app::customers::edit::add_contact(fieldId)'),
    edit_customer: event<[fieldId: string, personIndex: number, changes: PersonEdit]>(
      'app::customers::edit::edit_customer(fieldId|index|customer)',
    ),
    edit_contact: event<[fieldId: string, personIndex: number, index: number, changes: ContactEdit]>(
      'app::customers::edit::edit_contact(fieldId|customerIndex|contactIndex|contact)',
    ),
    incinerate_customer: event<[fieldId: string, personIndex: number]>(
      'app::customers::edit::incinerateCustomer(fieldId|customerIndex)',
    ),
    incinerate_contact: event<[fieldId: string, personIndex: number, index: number]>(
      'app::customers::edit::incinerateContact(fieldId|customerIndex|contactIndex)',
    ),
    revert_customer: event<[fieldId: string, personIndex: number]>(
      'app::customers::edit::revertCustomer(fieldId|customerIndex)',
    ),
    revert_contact: event<[fieldId: string, personIndex: number, index: number]>(
      'app::customers::edit::revertContact(fieldId|customerIndex|contactIndex)',
    ),
    address_auto_save: event<[fieldId: string, attribute: string, value: unknown]>(
      'app::customers::edit::address::autoSave(fieldId|element|val)',
    ),
    address_pincode_selected: event<[pincode: string]>(
      'app::customers::edit::address::pincode_selected(pincode)',
    ),
  },
  customer_details: event<DetailPage>('app::customers::customer_details(cust_id|key|offset)'),
  with_search_type: event<[searchType: SearchType]>('app::customers::search::setSearchType(value)'),
  with_search_filter_options: event<[filter: string, value: unknown]>(
    'app::customers::search::setSearchFilterOptions(key|value)',
  ),
  clear_filters: event('app::customers::search::clearFilters(none)'),
  detail: event<[custId: string, customer: CustomerSummary]>('app::customers::detail(customerId|item)'),
  search: event<[term: string]>('app::customers::search(term)'),
  refresh: event('app::customers::refresh(term)'),
  clear: event('app::customers::clear(none)'),
  init_take_action: event<[custId: string]>('app::customers::initTakeAction(custId)'),
  autoSave: event<FieldEdit>('app::customers::autoSave::takeAction(element|value)'),
  updateOutstandingOrderNo: event<OutstandingOrder>(
    'app::customers::updateOutstandingOrderNo(orderNumber|amount)',
  ),
  take_action: event<[customer: CustomerSummary]>('app::customers::take_action(none)'),
  bypass_to_take_action: event<[customer: CustomerSummary]>('app::customers::bypass(summary)'),
  getExistingAppointments: event('app::customers::getExistingAppointments()'),
  pagination: {
    next: event('app::customers(forward)'),
  },
  addCustomerImage: event<[picture: TakenPicture]>('app::customers::addCustomerImage(src)'),
  removeCustomerImage: event<[index: number]>('app::customers::removeCustomerImage(index)'),
  chatHistory: event<[chat: PastChat]>('app::customers::chatHistory(data)'),
  asyncParams: event<OptionsRequest>('app::customers::asyncParams(id,params)'),
  getStateNames: event<[text: string, callback: OptionsCallback]>('app::customers::getStateNames'),
  quarn: {
    initTakeAction: event<[customer: CustomerSummary]>('app::customers::quarn::initTakeAction'),
    takeAction: event('app::customers::quarn::takeAction'),
    autoSave: event<FieldEdit>('app::customers::quarn::autoSave'),
    asyncParams: event<OptionsRequest>('app::customers::quarn::asyncParams(id,params)'),
  },
} as const;
