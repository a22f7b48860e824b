/** An event's name. Its type tells which arguments travel with it; at run time it is plain text. */
export type EventName<Args extends unknown[] = []> = string & { readonly __args?: (...args: Args) => void };

type Handler = (...args: never) => void;

interface Bound {
  readonly handler: Handler;
  /** The branch on which it was bound. */
  readonly on: EventBus;
}

/**
 * Carries every interaction between views and models. A trigger runs all handlers of the name, in the order
 * in which they were bound, before it returns.
 */
export class EventBus {
  private readonly end = new AbortController();

  constructor(private readonly bound = new Map<string, Bound[]>()) {}

  /**
   * The same bus for what lives shorter, as the models of one user do. Once it is closed, nobody hears those who have
   * it, and they hear nobody.
   */
  branch(): EventBus {
    return new EventBus(this.bound);
  }

  close(): void {
    this.end.abort();
    for (const name of this.bound.keys()) this.keep(name, ({ on }) => on !== this);
  }

  /** Aborted once the bus is closed. */
  get closed(): AbortSignal {
    return this.end.signal;
  }

  bind<Args extends unknown[]>(name: EventName<Args>, handler: (...args: Args) => void): void {
    if (this.closed.aborted) return;
    this.bound.set(name, [...this.boundTo(name), { handler, on: this }]);
  }

  trigger<Args extends unknown[]>(name: EventName<Args>, ...args: Args): void {
    if (!this.closed.aborted) this.deliver(name, args);
  }

  /** Triggers an event for those alone who have not heard it yet. */
  deliver<Args extends unknown[]>(name: EventName<Args>, args: Args, heard: readonly Handler[] = []): void {
    for (const { handler, on } of this.boundTo(name)) {
      if (!on.closed.aborted && !heard.includes(handler)) (handler as (...args: Args) => void)(...args);
    }
  }

  /** The handlers bound to the name at this moment. */
  handlersOf<Args extends unknown[]>(name: EventName<Args>): readonly Handler[] {
    return this.boundTo(name).map(({ handler }) => handler);
  }

  /** Removes one handler, or every handler of the name. */
  unbind<Args extends unknown[]>(name: EventName<Args>, handler?: (...args: Args) => void): void {
    this.keep(name, (bound) => handler !== undefined && bound.handler !== handler);
  }

  private boundTo(name: string): readonly Bound[] {
    return this.bound.get(name) ?? [];
  }

  private keep(name: string, isKept: (bound: Bound) => boolean): void {
    const left = this.boundTo(name).filter(isKept);
    if (left.length > 0) this.bound.set(name, left);
    else this.bound.delete(name);
  }
}

/** The one bus of the running app. Models get a branch of it through their constructor; views import it. */
export const BUS = new EventBus();
