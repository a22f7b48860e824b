import type { PagePurpose, Reminder } from '../../lib/customers/reminder_records';
import { event, silent } from '../event';
import type { DetailPage, FieldEdit, OptionsRequest, OutstandingOrder, TakenPicture } from './arguments';

export const reminders = {
  counts: silent('app::reminders::counts(none)'),
  updateCounts: event<[location: string | null, date?: string | null, leadStatus?: string | null]>(
    'app::reminders::counts(input)',
  ),
  flush_counts: event('app::reminders::flushCounts(none)'),
  updateDateFilter: event<[date: string | null, purpose: PagePurpose | null]>(
    'app::reminders::updateDateFilter',
  ),
  updateFilterParams: event<[planDate: string | null, purpose: PagePurpose | null, groupId: string | null]>(
    'app::reminders::updateFilterParams',
  ),
  clear: event('app::reminders.clear'),
  /** The user has come to the lists from another page, other than by going back. */
  visit: event('app::reminders::visit'),
  appointments: {
    customer_details: event<DetailPage>('app::reminders::appointments::customer_details(cust_id|key|offset)'),
    detail: event<[id: string, reminder: Reminder]>(
      'app::reminders::appointments::detail(appointmentId|item)',
    ),
    loadDetail: silent('app::reminders::appointments::loadDetail'),
    list: event('app::reminders::appointments::list(none)'),
    search: event<[term: string]>('app::reminders::appointments::search(term)'),
    init_take_action: event<[id: string]>('app::reminders::appointments::initTakeAction(appointmentId)'),
    autoSave: event<FieldEdit>('app::reminders::appointments::autoSave::takeAction(element|value)'),
    take_action: event<[reminder: Reminder]>('app::reminders::appointments::take_action(none)'),
    bypass_to_take_action: event<[reminder: Reminder]>('app::reminders::appointments::bypass(summary)'),
    changeDateFilter: event<[date: string]>('app::reminders::appointments::changeDateFilter(dateString)'),
    updateOutstandingOrderNo: event<OutstandingOrder>(
      'app::reminders::appointments::updateOutstandingOrderNo(orderNumber|amount)',
    ),
    pagination: {
      next: event('app::reminders::appointments(forward)'),
    },
    addCustomerImage: event<[picture: TakenPicture]>('app::reminders::appointments::addCustomerImage(src)'),
    removeCustomerImage: event<[index: number]>('app::reminders::appointments::removeCustomerImage(index)'),
    asyncParams: event<OptionsRequest>('app::reminders::appointments::asyncParams(id,params)'),
    updateLeadStatusFilter: event<[leadStatus: string]>(
      'app::reminders::appointments::updateLeadStatusFilter',
    ),
  },
  followups: {
    customer_details: event<DetailPage>('app::reminders::followups::customer_details(cust_id|key|offset)'),
    detail: event<[id: string, reminder: Reminder]>('app::reminders::followups::detail(followupid|item)'),
    loadDetail: silent('app::reminders::followups::loadDetail'),
    list: event('app::reminders::followups::list(none)'),
    search: event<[term: string]>('app::reminders::followups::search(term)'),
    init_take_action: event<[id: string]>('app::reminders::followups::initTakeAction(appointmentId)'),
    autoSave: event<FieldEdit>('app::reminders::followups::autoSave::takeAction(element|value)'),
    take_action: event<[reminder: Reminder]>('app::reminders::followups::take_action(none)'),
    bypass_to_take_action: event<[reminder: Reminder]>('app::reminders::followups::bypass(summary)'),
    changeDateFilter: event<[date: string]>('app::reminders::followups::changeDateFilter(dateString)'),
    updateOutstandingOrderNo: event<OutstandingOrder>(
      'app::reminders::followups::updateOutstandingOrderNo(orderNumber|amount)',
    ),
    pagination: {
      next: event('app::reminders::followups(forward)'),
    },
    addCustomerImage: event<[picture: TakenPicture]>('app::reminders::followups::addCustomerImage(src)'),
    removeCustomerImage: event<[index: number]>('app::reminders::followups::removeCustomerImage(index)'),
    asyncParams: event<OptionsRequest>('app::reminders::followups::asyncParams(id,params)'),
    updateLeadStatusFilter: event<[leadStatus: string]>('app::reminders::followups::updateLeadStatusFilter'),
  },
  supports: {
    customer_details: event<DetailPage>('app::reminders::supports::customer_details(cust_id|key|offset)'),
    detail: event<[id: string, reminder: Reminder]>('app::reminders::supports::detail(supportId|item)'),
    loadDetail: silent('app::reminders::supports::loadDetail'),
    list: event('app::reminders::supports::list(none)'),
    search: event<[term: string]>('app::reminders::supports::search(term)'),
    init_take_action: event<[id: string]>('app::reminders::supports::initTakeAction(supportId)'),
    autoSave: event<FieldEdit>('app::reminders::supports::autoSave::takeAction(element|value)'),
    take_action: event<[reminder: Reminder]>('app::reminders::supports::take_action(none)'),
    bypass_to_take_action: event<[reminder: Reminder]>('app::reminders::supports::bypass(summary)'),
    changeDateFilter: event<[date: string]>('app::reminders::supports::changeDateFilter(dateString)'),
    updateOutstandingOrderNo: event<OutstandingOrder>(
      'app::reminders::supports::updateOutstandingOrderNo(orderNumber|amount)',
    ),
    pagination: {
      next: event('app::reminders::supports(forward)'),
    },
    new: {
      init_take_action: event<[custId: string]>('app::reminders::supports::new::init(custId)'),
      autoSave: event<FieldEdit>('app::reminders::supports::new::autoSave(element|value)'),
      take_action: event<[customer: Reminder]>('app::reminders::supports::new::take_action(none)'),
      asyncParams: event<OptionsRequest>('app::reminders::supports::new::asyncParams(id,params)'),
      addCustomerImage: event<[picture: TakenPicture]>(
        'app::reminders::supports::new::addCustomerImage(src)',
      ),
      removeCustomerImage: event<[index: number]>(
        'app::reminders::supports::new::removeCustomerImage(index)',
      ),
    },
    asyncParams: event<OptionsRequest>('app::reminders::supports::asyncParams(id,params)'),
    updateLeadStatusFilter: event<[leadStatus: string]>('app::reminders::supports::updateLeadStatusFilter'),
  },
} as const;
