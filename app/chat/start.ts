import type { EventBus } from '../context/bus';
import { ChatListener } from './listeners';
import { Chats } from './models/chats';

export function start(bus: EventBus): Chats {
  const model = new Chats(bus);
  ChatListener(bus, model);
  return model;
}
