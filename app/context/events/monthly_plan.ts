import { event } from '../event';

export const monthlyPlan = {
  initTakeAction: event('app::monthlyPlan::initTakeAction'),
  autoSave: event('app::monthlyPlan::autoSave'),
  takeAction: event('app::monthlyPlan::takeAction'),
  getSubmittedPlans: event('app::monthlyPlan::getSubmittedPlans'),
  editPlan: event('app::monthlyPlan::editPlan'),
} as const;
