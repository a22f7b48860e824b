import type { EventBus } from '../context/bus';
import { ChatListener } from './listeners';
import { Chats } from './models/chats';

/** Who acts as another employee goes on with the chat. */
export const outlastsImpersonation = true;

export function start(bus: EventBus): Chats {
  const model = new Chats(bus);
  ChatListener(bus, model);
  return model;
}
