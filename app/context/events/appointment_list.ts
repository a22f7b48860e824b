import { event } from '../event';

export const appointmentList = {
  /** Without a date, the appointments of all dates. */
  getAppointments: event<[date: string | null, custId: string]>(
    'app::appointment_list::getAppointments(date,custId)',
  ),
  flushCache: event('app::appointment_list::flushCache'),
  clear: event('app::appointment_list::clear'),
} as const;
