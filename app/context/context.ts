import { UnbuiltFeature } from '../lib/not_built_yet';
import type { KeyValueStorage } from '../lib/storage';
import { forgetUser } from '../mixins/deferrable';
import type { EventBus } from './bus';
import { events } from './events';
import { installRequestHook, installStatusHandlers, type Session } from './request_hook';

/** Every model's state, from which the root view draws the page. */
export type ApplicationState = ReturnType<Context['getState']>;

/** Owns one model per feature for the life of the app, connects them to the bus, and has changes drawn. */
export class Context {
  readonly models;
  private drawing = false;

  constructor(
    readonly eventBus: EventBus,
    storage: KeyValueStorage,
  ) {
    this.models = createModels(eventBus, storage);
    installRequestHook(eventBus, () => this.models.userLogin.getState() as unknown as Session);
    eventBus.bind(events.models.changed, (deferred) => this.notifyView(deferred));
    eventBus.bind(events.login.switch_user, forgetUser);
    this.connectListeners();
    eventBus.trigger(events.initComplete, this.getState());
    installStatusHandlers(eventBus);
    if ((this.models.userLogin.getState() as unknown as Session).loggedIn) eventBus.trigger(events.login.autoLogin);
  }

  getState() {
    const { models } = this;
    return {
      authInfo: models.userLogin.getState(),
      masterStore: models.masterStore.getState(),
    };
  }

  /**
   * Has the page drawn from the state as it is after the current handler chain, once however many changes
   * were made in it; a deferred drawing waits for the next turn of the event loop.
   */
  notifyView(deferred = false): void {
    if (deferred) {
      setTimeout(() => this.notifyView());
      return;
    }
    if (this.drawing) return;
    this.drawing = true;
    queueMicrotask(() => {
      this.drawing = false;
      this.eventBus.trigger(events.ui.render, this.getState(), true);
    });
  }

  private connectListeners(): void {}
}

function createModels(bus: EventBus, _storage: KeyValueStorage) {
  return {
    userLogin: new UnbuiltFeature(bus),
    masterStore: new UnbuiltFeature(bus),
  };
}
