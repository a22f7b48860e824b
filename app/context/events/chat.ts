import { event } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

/** The signed-in user, as the agents see who chats with them. */
export interface Visitor {
  readonly name: string | null;
  readonly email: string | null;
}

/** A group of agents that a user can chat with. */
export interface ChatGroup {
  readonly id: string;
  readonly name: string;
  readonly agent_email: string;
  readonly dept_name: string;
}

/** How far a chat has come, in the app server's numbers. */
export const chatSteps = { started: 1, missed: 3, attended: 4, completed: 5 } as const;

/** What the app server is told about a chat. */
export interface ChatRecord {
  readonly visit_id: string | null;
  readonly agent_group_id: string | null;
  readonly request_to_agent: string | null;
  readonly respond_by_agent: string | null;
  readonly lead_code: null;
  readonly status: (typeof chatSteps)[keyof typeof chatSteps] | null;
  readonly source_from: 1;
  /** The question that opened the chat. */
  readonly message: string | null;
  readonly visitor_name?: string | null;
  readonly visitor_email?: string | null;
}

export const chat = {
  setVisitorDetails: event<[visitor: Visitor]>('app::chat::setVisitorDetails(vistor)'),
  flush: event('app::chat::flush()'),
  /** What is new about the chat, and whether the app server is to hear of it now. */
  updateData: event<[data: Partial<ChatRecord>, remote?: boolean]>('app::chat::updateData(data,remote)'),
  initFeedback: event('app::chat::initFeedback'),
  autoSave: event<FieldEdit>('app::chat::autoSave'),
  takeAction: event('app::chat::takeAction(visitId)'),
  updateSelectedGroup: event<[group: ChatGroup]>('app::chat::updateSelectedGroup(data)'),
  asyncParams: event<OptionsRequest>('app::chat::asyncParams'),
} as const;
