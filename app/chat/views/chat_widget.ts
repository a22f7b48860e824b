import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { type ChatRecord, chatSteps } from '../../context/events/chat';
import { deviceStorage } from '../../lib/storage';
import { apiContext } from '../../settings';
import type { ChatState } from '../models/chat';

type OnStep = (visitId: string, details?: { question?: string; attenderemail?: string }) => void;

/** What the widget's script adds to `$zoho.salesiq` before it calls `ready`. */
interface Widget {
  visitor: {
    name(name: string | null): void;
    email(email: string | null): void;
    info(details: Readonly<Record<string, unknown>>): void;
    chat(onStep: OnStep): void;
    offlineMessage(onStep: OnStep): void;
    missed(onStep: OnStep): void;
  };
  chat: {
    agent(email?: string): void;
    defaultdepartment(name?: string): void;
    attend(onStep: OnStep): void;
    complete(onStep: OnStep): void;
  };
  feedback: { visible(choice: 'hide'): void };
}

declare global {
  interface Window {
    $zoho?: { salesiq: { values: object; ready: () => void } & Partial<Widget> };
  }
}

interface Host {
  /** The chat as it is now. */
  chat: () => ChatState;
  ready: () => void;
  /** Nobody was there, and the user has left a message. */
  messageLeft: () => void;
}

/** Waits for the widget and reports how its chat goes on, until the returned call. */
export function awaitWidget({ chat, ready, messageLeft }: Host): () => void {
  let isReplaced = false;
  const hear =
    (report: OnStep): OnStep =>
    (...step) => {
      if (!isReplaced) report(...step);
    };

  const connect = () => {
    const widget = window.$zoho?.salesiq as Widget | undefined;
    if (isReplaced || !widget) return;
    introduce(widget, chat());
    widget.visitor.chat(
      hear((visit_id, details) =>
        report({ visit_id, status: chatSteps.started, message: details?.question ?? null }),
      ),
    );
    widget.visitor.offlineMessage(hear(messageLeft));
    widget.visitor.missed(hear((visit_id) => report({ visit_id, status: chatSteps.missed })));
    widget.chat.attend(
      hear((visit_id, details) =>
        report({
          visit_id,
          respond_by_agent: details?.attenderemail ?? null,
          status: chatSteps.attended,
        }),
      ),
    );
    widget.chat.complete(hear((visit_id) => report({ visit_id, status: chatSteps.completed })));
    ready();
  };

  window.$zoho = { salesiq: { values: {}, ready: connect } };
  return () => {
    isReplaced = true;
  };
}

const report = (data: Partial<ChatRecord>) => BUS.trigger(events.chat.updateData, data, true);

/** Tells the agents who chats with them, and the widget which agents these are. */
function introduce({ visitor, feedback, chat }: Widget, state: ChatState): void {
  const { name = null, email = null } = state.visitorDetails;
  visitor.name(name);
  visitor.email(email);
  visitor.info({ 'Visitor Name': name, 'Visitor Mail Id': email, 'Tallis Link': wrapUpLink() });
  feedback.visible('hide');
  chat.agent(state.selectedChatGroup.agent_email);
  chat.defaultdepartment(state.selectedChatGroup.dept_name);
}

/** The page on which the agents note what came of the chat. */
function wrapUpLink(): string {
  const user = `{"lead_code": "${deviceStorage.getItem('fieldDesk.leadCode')}"}`;
  const code = btoa(String.fromCharCode(...new TextEncoder().encode(user)));
  return `${apiContext}/chat_wrapup.php?chatwrap=${code}`;
}
