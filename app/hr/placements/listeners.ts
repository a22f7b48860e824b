import type { EventBus } from '../../context/bus';
import type { Placements } from './models/placements';

export function PlacementsListeners(_bus: EventBus, _model: Placements): void {}
