import type { EventBus } from '../../context/bus';
import type { PersonalDetails } from './models/personal_details';

export function PersonalDetailsListeners(_bus: EventBus, _model: PersonalDetails): void {}
