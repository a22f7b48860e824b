import type { EventBus } from '../context/bus';
import { UnbuiltFeature } from '../lib/not_built_yet';

export const start = (bus: EventBus) => new UnbuiltFeature(bus);
