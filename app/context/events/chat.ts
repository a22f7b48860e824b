import { event } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

/** A group of agents that a user can chat with. */
export interface ChatGroup {
  readonly id: string;
  readonly name: string;
  readonly agent_email: string;
  readonly dept_name: string;
}

export const chat = {
  setVisitorDetails: event<[visitor: { name: string | null; email: string | null }]>(
    'app::chat::setVisitorDetails(vistor)',
  ),
  flush: event('app::chat::flush()'),
  updateData: event<[data: Readonly<Record<string, unknown>>, remote: boolean]>(
    'app::chat::updateData(data,remote)',
  ),
  initFeedback: event('app::chat::initFeedback'),
  autoSave: event<FieldEdit>('app::chat::autoSave'),
  takeAction: event('app::chat::takeAction(visitId)'),
  updateSelectedGroup: event<[group: ChatGroup]>('app::chat::updateSelectedGroup(data)'),
  asyncParams: event<OptionsRequest>('app::chat::asyncParams'),
} as const;
