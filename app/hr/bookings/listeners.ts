import type { EventBus } from '../../context/bus';
import type { Bookings } from './models/bookings';

export function BookingsListeners(_bus: EventBus, _model: Bookings): void {}
