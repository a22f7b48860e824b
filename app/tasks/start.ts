/*
 * Builds the main model of the tasks on the given bus.
 */
import type { EventBus } from '../context/bus';
import { Main } from './models/main';

export const start = (bus: EventBus): Main => new Main(bus);
