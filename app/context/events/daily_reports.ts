import { event } from '../event';
import type { FieldEdit, OptionsRequest, WindowFilter } from './arguments';

export const daily_reports = {
  search: event<[filter?: WindowFilter]>('app::daily_reports::search(type|ops)'),
  init: event('app::daily_reports::init()'),
  autoSave: event<FieldEdit>('app::daily_reports::autoSave::takeAction(element|value)'),
  take_action: event('app::daily_reports::take_action(none)'),
  details: {
    search: event<[filter?: WindowFilter]>('app::daily_reports::details::search(type|ops)'),
  },
  localSave: event<FieldEdit>('app::daily_reports::localSave'),
  validationsCheck: event<[date: string | null]>('app::daily_reports::validationsCheck'),
  inferences: event('app::daily_reports::inferences'),
  asyncParams: event<OptionsRequest>('app::daily_reports::asyncParams'),
} as const;
