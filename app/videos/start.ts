/*
 * Creates the videos model on the given bus, attaches its listeners and hands it back.
 */
import type { EventBus } from '../context/bus';
import { VideoListeners } from './listeners';
import { Videos } from './models/videos';

export function start(bus: EventBus): Videos {
  const model = new Videos(bus);
  VideoListeners(bus, model);
  return model;
}
