/*
 * Passes the events of the personal details on to their model. Those of the form itself, such as
 * autoSave, aren't bound one by one here but left to FormListeners.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { FormListeners } from '../../lib/state_machine/form_listeners';
import type { PersonalDetails } from './models/personal_details';

const { personalDetails } = events.hr;

export function PersonalDetailsListeners(bus: EventBus, model: PersonalDetails): void {
  bus.bind(personalDetails.initTakeAction, () => model.init());
  bus.bind(personalDetails.takeAction, () => model.takeAction());
  bus.bind(personalDetails.updateProfileEditStatus, (isEdited) => model.updateProfileEditStatus(isEdited));
  FormListeners(bus, personalDetails, model.form);
}
