import { event } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

export interface SubmittedPlan {
  readonly id: string;
  readonly month: string;
  readonly year: string | number;
}

export const monthlyPlan = {
  initTakeAction: event('app::monthlyPlan::initTakeAction'),
  autoSave: event<FieldEdit>('app::monthlyPlan::autoSave'),
  takeAction: event('app::monthlyPlan::takeAction'),
  getSubmittedPlans: event('app::monthlyPlan::getSubmittedPlans'),
  editPlan: event<[plan: SubmittedPlan]>('app::monthlyPlan::editPlan'),
  asyncParams: event<OptionsRequest>('app::monthlyPlan::asyncParams'),
} as const;
