import { event } from '../event';
import type { CustomerSummary, FieldEdit, OptionsRequest } from './arguments';

export const tomorrowPlan = {
  init: event('app::tomorrowPlan::init'),
  addTask: event('app::tomorrowPlan::addTask'),
  viewPlan: event('app::tomorrowPlan::viewPlan'),
  jointActivities: event('app::tomorrowPlan::jointActivities'),
  planTask: event('app::tomorrowPlan::planTask'),
  initTakeAction: event('app::tomorrowPlan::initTakeAction'),
  autoSave: event<FieldEdit>('app::tomorrowPlan::autoSave'),
  updateReminder: event<[reminder: CustomerSummary, purpose: string | null]>(
    'app::tomorrowPlan::updateReminder',
  ),
  updateType: event('app::tomorrowPlan::updateType'),
  updateSelectedPlannedTask: event('app::tomorrowPlan::updateSelectedPlannedTask'),
  asyncParams: event<OptionsRequest>('app::tomorrowPlan::asyncParams'),
  setDropdownOpen: event('app::tomorrowPlan::setDropdownOpen'),
  removeTask: event('app::tomorrowPlan::removeTask'),
  dateSelection: event('app::tomorrowPlan::dateSelection'),
  getPendingReminders: event('app::tomorrowPlan::getPendingReminders'),
  nextAction: {
    initTakeAction: event('app::tomorrowPlan::nextAction::initTakeAction'),
    takeAction: event('app::tomorrowPlan::nextAction::takeAction'),
    autoSave: event<FieldEdit>('app::tomorrowPlan::nextAction::autoSave'),
    confirmationAction: event('app::tomorrowPlan::nextAction::confirmationAction'),
  },
} as const;
