import { event } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

export const personalDetails = {
  initTakeAction: event('app::hr::personalDetails::initTakeAction'),
  autoSave: event<FieldEdit>('app::hr::personalDetails::autoSave'),
  takeAction: event('app::hr::personalDetails::takeAction'),
  updateProfileEditStatus: event<[isEdited: boolean]>('app::hr::personalDetails::updateProfileEditStatus'),
  asyncParams: event<OptionsRequest>('app::hr::personalDetails::asyncParams'),
} as const;
