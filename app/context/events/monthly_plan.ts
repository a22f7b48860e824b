import { event } from '../event';
import type { FieldEdit } from './arguments';

export const monthlyPlan = {
  initTakeAction: event('app::monthlyPlan::initTakeAction'),
  autoSave: event<FieldEdit>('app::monthlyPlan::autoSave'),
  takeAction: event('app::monthlyPlan::takeAction'),
  getSubmittedPlans: event('app::monthlyPlan::getSubmittedPlans'),
  editPlan: event('app::monthlyPlan::editPlan'),
} as const;
