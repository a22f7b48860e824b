import type { EventBus, EventName } from '../../context/bus';
import { webAddress } from '../../lib/safe_link';
import { BaseModel } from './base_model';
import { frameDefaults } from './frame_defaults';

/** The types of the messages that pass between the app and one page in a frame. */
export interface FrameEvents {
  /** What all of them begin with. */
  readonly EVENT_GROUP: string;
  /** The name of the greeting. */
  readonly PING: string;
  /** The type for a name. */
  getEventFor(name: string): string;
}

export interface FrameMessage {
  readonly eventType: string;
  readonly data?: unknown;
}

interface WaitState {
  /** The page in the frame has greeted. */
  pipeEstablished: boolean;
  /** Its greeting is waited for. */
  loading: boolean;
}

export interface FrameState extends WaitState {
  eventGroup: string;
  childWindow: MessageEventSource | null;
  urlToLoad: string;
  establishPipeEvent: EventName;
}

/** Milliseconds that the page in the frame has to greet. */
const PATIENCE = 60_000;

/**
 * Talks to a page of another server that `IFrameView` shows in a frame. A model that derives from this one says what
 * follows the greeting, and calls `loadAndWaitForIFrame` before the view is first drawn.
 */
export abstract class IFrameHelper extends BaseModel<WaitState> {
  /** Triggered when the user wants another try. The listeners of the feature then start a new wait. */
  protected abstract readonly establishPipeEvent: EventName;
  protected state: WaitState = { pipeEstablished: false, loading: false };
  /** Not part of the state: nothing may look into the window of another server. */
  protected childWindow: MessageEventSource | null = null;
  protected readonly subEvents: FrameEvents;
  protected readonly urlToLoad: string;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(bus: EventBus, { subEvents, childURL }: { subEvents: FrameEvents; childURL: string }) {
    super(bus);
    this.subEvents = subEvents;
    this.urlToLoad = childURL;
  }

  override getState(): FrameState {
    const { childWindow, urlToLoad, establishPipeEvent } = this;
    return { ...this.state, eventGroup: this.eventGroup, childWindow, urlToLoad, establishPipeEvent };
  }

  loadAndWaitForIFrame(): void {
    window.addEventListener('message', this.onReceiveFromIFrame);
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.resetWait({ pipeEstablished: false }), PATIENCE);
    this.set({ loading: true });
  }

  resetWait({ pipeEstablished }: Pick<WaitState, 'pipeEstablished'>): void {
    clearTimeout(this.timer);
    if (!pipeEstablished) window.removeEventListener('message', this.onReceiveFromIFrame);
    this.replace({ pipeEstablished, loading: false });
  }

  /** Called once the page in the frame can be talked to, and again when it has been loaded anew. */
  protected initCommunication(): void {}

  /** Gets every message of the page but its greeting. */
  protected processEvent(_message: FrameMessage): void {}

  private get eventGroup(): string {
    return this.subEvents.EVENT_GROUP;
  }

  private readonly onReceiveFromIFrame = ({ origin, source, data }: MessageEvent): void => {
    if (origin !== originOf(this.urlToLoad)) return;
    if (!isMessage(data) || !data.eventType.startsWith(this.eventGroup)) return;
    if (data.eventType === `${this.eventGroup}.ping`) this.answerGreeting(source, origin);
    else this.processEvent(data);
  };

  private answerGreeting(page: MessageEventSource | null, origin: string): void {
    this.childWindow = page;
    this.resetWait({ pipeEstablished: true });
    const { PING } = this.subEvents;
    const answer: FrameMessage = { eventType: this.subEvents.getEventFor(PING), data: frameDefaults() };
    page?.postMessage(answer, { targetOrigin: origin });
    this.initCommunication();
  }
}

const isMessage = (data: unknown): data is FrameMessage =>
  typeof (data as FrameMessage | null)?.eventType === 'string';

/** Only pages of the web have an origin that no other page can claim. */
function originOf(address: string): string | undefined {
  const page = webAddress(address);
  return page && new URL(page).origin;
}
