import type { KeyValueStorage } from '../lib/storage';
import { loginListeners } from '../login/listeners';
import { Login } from '../login/models/login';
import { MasterListeners } from '../master/listeners';
import { MasterStore } from '../master/master';
import type { EventBus } from './bus';
import { events } from './events';
import { FeatureLoader } from './feature_loader';
import { installRequestHook, installStatusHandlers } from './request_hook';

/** Every model's state, from which the root view draws the page. Features that haven't started have none. */
export type ApplicationState = ReturnType<Context['getState']>;

/** Knows who is signed in, has the features started for each user, and has their changes drawn. */
export class Context {
  readonly userLogin: Login;
  readonly masterStore: MasterStore;
  private readonly features: FeatureLoader;
  private drawing = false;

  constructor(
    readonly eventBus: EventBus,
    storage: KeyValueStorage,
  ) {
    this.userLogin = new Login(eventBus, storage);
    this.masterStore = new MasterStore(storage, eventBus);
    const session = () => this.userLogin.getState();
    installRequestHook(eventBus, session);
    installStatusHandlers(eventBus);
    eventBus.bind(events.models.changed, (deferred) => this.notifyView(deferred));
    // First of all, so that whatever follows a change of users finds the next one's models.
    this.features = new FeatureLoader(eventBus, storage);
    loginListeners(this.userLogin, eventBus, this);
    MasterListeners(this.masterStore, eventBus);
    eventBus.trigger(events.initComplete, this.getState());
    if (session().loggedIn) eventBus.trigger(events.login.autoLogin);
  }

  /** One entry per feature, under the feature's key. */
  getState() {
    return {
      ...this.features.getState(),
      authInfo: this.userLogin.getState(),
      masterStore: this.masterStore.getState(),
    };
  }

  /**
   * Has the page drawn from the state as it is after the current handler chain, once however many changes
   * were made in it. A deferred drawing waits for the next turn of the event loop.
   */
  private notifyView(deferred = false): void {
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
}
