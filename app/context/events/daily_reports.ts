import { event } from '../event';
import type { FieldEdit } from './arguments';

export const daily_reports = {
  search: event('app::daily_reports::search(type|ops)'),
  init: event('app::daily_reports::init()'),
  autoSave: event<FieldEdit>('app::daily_reports::autoSave::takeAction(element|value)'),
  take_action: event('app::daily_reports::take_action(none)'),
  details: {
    search: event('app::daily_reports::details::search(type|ops)'),
  },
  localSave: event<FieldEdit>('app::daily_reports::localSave'),
  validationsCheck: event('app::daily_reports::validationsCheck'),
} as const;
