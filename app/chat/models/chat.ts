import { type ChatGroup, type ChatRecord, chatSteps, type Visitor } from '../../context/events/chat';
import { FeatureModel } from '../../context/feature_model';
import { write } from '../../mixins/write';
import { unratedChat } from './unrated_chat';

export interface ChatState {
  readonly visitorDetails: Partial<Visitor>;
  /** Another one for each chat; null while nobody is signed in. */
  readonly sessionId: number | null;
  /** The group that the user has chosen, or an empty record. */
  readonly selectedChatGroup: Partial<ChatGroup>;
  readonly data: ChatRecord;
}

const NOTHING_SAID: Pick<ChatState, 'selectedChatGroup' | 'data'> = {
  selectedChatGroup: {},
  data: {
    visit_id: null,
    agent_group_id: null,
    request_to_agent: null,
    respond_by_agent: null,
    lead_code: null,
    status: null,
    source_from: 1,
    message: null,
  },
};

const NOBODY: ChatState = { visitorDetails: {}, sessionId: null, ...NOTHING_SAID };

const SESSION_IDS = 100_000;

/** Follows the present chat, and tells the app server how it goes on. */
export class Chat extends FeatureModel<ChatState> {
  protected state = NOBODY;

  setVisitorDetails({ name, email }: Visitor): void {
    this.startNew({ visitorDetails: { name, email } });
  }

  updateSelectedGroup(group: ChatGroup): void {
    unratedChat.forget();
    this.startNew({ selectedChatGroup: group });
  }

  /** Notes what is new about the chat. What is known already is neither noted nor sent again. */
  updateData(data: Partial<ChatRecord>, remote = false): void {
    const known = new Map<string, unknown>(Object.entries(this.state.data));
    if (Object.entries(data).every(([field, value]) => known.get(field) === value)) return;
    this.set({ data: { ...this.state.data, ...data } });
    if (remote) this.postData();
    const { visitorDetails, data: chat } = this.state;
    if (data.status !== chatSteps.completed) return;
    unratedChat.keep({ user: visitorDetails.name ?? null, visitId: chat.visit_id });
  }

  /** The visit that a rating is about. */
  ratedVisit(): string | null {
    const { visitorDetails, data } = this.state;
    return data.visit_id ?? unratedChat.visitOf(visitorDetails.name);
  }

  /** Empties the chat. The widget stays as it is until the next one. */
  flush(): void {
    unratedChat.forget();
    this.set(NOTHING_SAID);
  }

  /** Nothing of the chat is left to whoever signs in next. */
  end(): void {
    unratedChat.forget();
    this.replace(NOBODY);
  }

  private startNew(chat: Partial<ChatState>): void {
    const sessionId = this.generateSessionId();
    this.set({ ...NOTHING_SAID, ...chat, sessionId });
  }

  private generateSessionId(): number {
    const id = Math.ceil(Math.random() * SESSION_IDS);
    return id === this.state.sessionId ? (id % SESSION_IDS) + 1 : id;
  }

  private async postData(): Promise<void> {
    const { visitorDetails } = this.state;
    const { name: visitor_name, email: visitor_email } = visitorDetails;
    const json = { ...this.state.data, visitor_name, visitor_email };
    this.set({ data: json });
    await write(this.bus, '/vantro/update_zoho_chat_events.php', {
      json,
      unasked: true,
      undone: () => (this.state.visitorDetails === visitorDetails ? 'Something went wrong' : ''),
    });
  }
}
