import type { KeyValueStorage } from '../lib/storage';
import type { EventBus, EventName } from './bus';
import { event } from './event';
import { events } from './events';
import {
  type Feature,
  type FeatureName,
  type FeatureStates,
  type FirstStates,
  features,
  firstFeatures,
  type Startable,
} from './features';
import { beginUser } from './present_user';
import { currentSession } from './session';
import { windowStorage } from './window_storage';

/** Asks for features that a page is drawn from. `failed` runs when one of them can't be loaded. */
export const featuresNeeded = event<[names: readonly FeatureName[], failed: () => void]>(
  'app::models::needed(names|failed)',
);

type Table = Feature['events'];

const leavesOf = (table: Table): EventName<unknown[]>[] =>
  Object.values(table).flatMap((entry) => (typeof entry === 'string' ? [entry] : leavesOf(entry)));

interface Started {
  readonly module: Startable;
  readonly model: ReturnType<Startable['start']>;
}

/**
 * Starts a feature when it is first needed, and anew for each user. What it is told until it has arrived reaches it
 * then, in order.
 */
export class FeatureLoader {
  private readonly started = new Map<string, Started>();
  private readonly waiting: WaitingFeature[];
  private session: EventBus;
  private user: EventBus;
  private token = currentSession()?.authenticationToken;
  /** Another one with each user, whose pages begin anew. */
  private generation = 0;

  constructor(
    private readonly bus: EventBus,
    private readonly storage: KeyValueStorage,
  ) {
    this.session = bus.branch();
    this.user = beginUser(bus);
    for (const [name, module] of Object.entries<Startable>(firstFeatures)) this.start(name, module);
    this.waiting = Object.entries<Feature>(features).map(
      ([name, feature]) => new WaitingFeature(bus, feature, (module) => this.start(name, module)),
    );
    bus.bind(events.login.switch_user, () => this.startAnew());
    bus.bind(featuresNeeded, (names, failed) => {
      const needed = Object.keys(features).flatMap((name, place) =>
        names.includes(name as FeatureName) ? [this.waiting[place]?.arrive()] : [],
      );
      Promise.all(needed).catch(failed);
    });
  }

  /** The states of the features that have started. */
  getState(): FirstStates & Partial<FeatureStates> & { generation: number } {
    const states = [...this.started].map(([name, { model }]) => [name, model?.getState()]);
    return { ...Object.fromEntries(states), generation: this.generation };
  }

  private start(name: string, module: Startable): void {
    const model = module.start(module.outlastsImpersonation ? this.session : this.user, this.storage);
    this.started.set(name, { module, model });
    this.bus.trigger(events.models.changed);
  }

  private startAnew(): void {
    this.generation++;
    windowStorage.clear();
    for (const feature of this.waiting) feature.forget();
    const { token } = this;
    this.token = currentSession()?.authenticationToken;
    const isNewSession = this.token !== token;
    if (isNewSession) {
      this.session.close();
      this.session = this.bus.branch();
    }
    this.user = beginUser(this.bus);
    for (const [name, { module }] of this.started) {
      if (isNewSession || !module.outlastsImpersonation) this.start(name, module);
    }
  }
}

/** Takes a feature's events in its place until it has arrived. */
class WaitingFeature {
  private missed: [name: EventName<unknown[]>, args: unknown[]][] = [];
  private arrival: Promise<void> | undefined;
  private readonly standIns: [name: EventName<unknown[]>, handler: (...args: unknown[]) => void][];

  constructor(
    private readonly bus: EventBus,
    private readonly feature: Feature,
    private readonly start: (module: Startable) => void,
  ) {
    this.standIns = leavesOf(feature.events).map((name) => [
      name,
      (...args) => {
        if (this.isPatient(name)) this.missed = this.missed.filter(([earlier]) => earlier !== name);
        this.missed.push([name, args]);
        if (this.isPatient(name)) return;
        this.arrive().catch(() => console.warn('Could not load what answers', name));
      },
    ]);
    for (const [name, handler] of this.standIns) bus.bind(name, handler);
  }

  private isPatient(name: EventName<unknown[]>): boolean {
    return this.feature.patient.includes(name);
  }

  /**
   * What one user has begun is not done in the name of the next. What the feature is to know comes anew with
   * whoever signs in, and holds for who acts as somebody else.
   */
  forget(): void {
    this.missed = this.missed.filter(([name]) => this.isPatient(name));
  }

  /** A feature that could not be loaded is loaded again when it is next needed. */
  arrive(): Promise<void> {
    this.arrival ??= this.load().catch((error) => {
      this.arrival = undefined;
      throw error;
    });
    return this.arrival;
  }

  private async load(): Promise<void> {
    const module = await this.feature.load();
    for (const [name, handler] of this.standIns) this.bus.unbind(name, handler);
    // Whoever else listens to these events has heard them already.
    const others = new Map(this.standIns.map(([name]) => [name, this.bus.handlersOf(name)]));
    this.start(module);
    const { missed } = this;
    this.missed = [];
    for (const [name, args] of missed) this.bus.deliver(name, args, others.get(name));
  }
}
