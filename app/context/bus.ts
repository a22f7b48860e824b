/** An event's name. Its type tells which arguments travel with it; at run time it is plain text. */
export type EventName<Args extends unknown[] = []> = string & { readonly __args?: (...args: Args) => void };

type Handler = (...args: never) => void;

/**
 * Carries every interaction between views and models. A trigger runs all handlers of the name, in the order
 * in which they were bound, before it returns.
 */
export class EventBus {
  private readonly handlers = new Map<string, Handler[]>();

  bind<Args extends unknown[]>(name: EventName<Args>, handler: (...args: Args) => void): void {
    this.handlers.set(name, [...(this.handlers.get(name) ?? []), handler]);
  }

  trigger<Args extends unknown[]>(name: EventName<Args>, ...args: Args): void {
    this.deliver(name, args);
  }

  /** Triggers an event for those alone who have not heard it yet. */
  deliver<Args extends unknown[]>(name: EventName<Args>, args: Args, heard: readonly Handler[] = []): void {
    for (const handler of this.handlersOf(name)) {
      if (!heard.includes(handler)) (handler as (...args: Args) => void)(...args);
    }
  }

  /** The handlers bound to the name at this moment. */
  handlersOf<Args extends unknown[]>(name: EventName<Args>): readonly Handler[] {
    return this.handlers.get(name) ?? [];
  }

  /** Removes one handler, or every handler of the name. */
  unbind<Args extends unknown[]>(name: EventName<Args>, handler?: (...args: Args) => void): void {
    const left = handler ? (this.handlers.get(name) ?? []).filter((bound) => bound !== handler) : [];
    if (left.length > 0) this.handlers.set(name, left);
    else this.handlers.delete(name);
  }
}

/** The one bus of the running app. Models get it through their constructor; views import it. */
export const BUS = new EventBus();
