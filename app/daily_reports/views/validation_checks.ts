/*
 * Holds the checks as data: for each an id, a label, an icon and a function that leads to the
 * work. The ids are the keys under which the tiles look up their counts, so a changed id loses its
 * tile. Where a page takes a date or a tab, that goes out on the bus before the route does.
 */
import {
  CalendarCheck,
  CalendarDays,
  Headset,
  type LucideIcon,
  PhoneCall,
  PhoneForwarded,
  TicketPercent,
} from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';

interface Check {
  readonly id: string;
  readonly label: string;
  readonly icon: LucideIcon;
  /** Leads to where the work for the date is done. */
  readonly open: (date: string) => void;
}

const goTo = (route: string) => BUS.trigger(events.ui.route, route);

/**
 * Takes the tab first and the date at the tap, so that one function serves three tiles:
 * openReminders('supports') leads to /reminders/supports/index.
 */
const openReminders = (tab: string) => (date: string) => {
  BUS.trigger(events.reminders.updateDateFilter, date, 'daily_report');
  goTo(`/reminders/${tab}/index`);
};

/** What is checked before the day's report, in the order of the tiles. */
export const ValidationChecks: readonly Check[] = [
  { id: 'appointments', label: 'APPOINTMENT', icon: CalendarDays, open: openReminders('appointments') },
  { id: 'followups', label: 'FOLLOW-UP', icon: PhoneForwarded, open: openReminders('followups') },
  { id: 'supports', label: 'SUPPORT', icon: Headset, open: openReminders('supports') },
  {
    id: 'tomorrow_plan',
    label: 'NEXTDAY PLAN',
    icon: CalendarCheck,
    // The report date is not passed on here.
    open: () => goTo('/tomorrow_plan/home'),
  },
  {
    id: 'call_history',
    label: 'CALL LOGS',
    icon: PhoneCall,
    open: (date) => {
      BUS.trigger(events.callHistory.updateDateFilter, date, 'daily_report');
      goTo('/daily_report/call_history/index');
    },
  },
  {
    id: 'coupons',
    label: 'COUPONS',
    icon: TicketPercent,
    open: () => {
      // The tab is set first, then the route follows.
      BUS.trigger(events.complementary_coupon.updateTab, 'approval', true);
      goTo('/complementary_coupon/approval_tab');
    },
  },
];
