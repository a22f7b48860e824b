/*
 * Adds the start sequence to a context class. `startApp` decides when `doInit` runs, which sends
 * the context's state to the models and, if there are stores, waits for `initDone` before it goes
 * on to `enter`. From there the user is routed to the password page, the list of stores or the
 * login. The steps are tied together by the event bus, so handlers have to be bound before the
 * event that leads to their call.
 */
import type { EventBus, EventName } from '../../context/bus';
import { events } from '../../context/events';
import type { KeyValueStorage } from '../../lib/storage';
import type { Constructor } from '../../mixins/deferrable';

/** What the start of an app for stores needs of its context. */
interface StoreContext {
  readonly eventBus: EventBus;
  /** `initDone` says that all models have taken up what `initComplete` told them. */
  readonly eventNames: { readonly initDone: EventName };
  readonly appDefaults: {
    readonly appName: string;
    readonly storageKeys: { readonly confirmedOTP: string; readonly liveStoreOTPConfirmed: string };
    isMobile(): boolean;
    checkConnection(): boolean;
  };
  readonly storage: Pick<KeyValueStorage, 'getItem'>;
  readonly models: {
    readonly storeListModel: {
      readonly storeList: readonly { readonly isHq: boolean }[];
      isSingleStore(): boolean;
    };
    readonly otpModel: {
      readonly state: { readonly userType?: string; readonly toastMessage?: string };
      requestOTP(options: { silent: boolean }): Promise<unknown>;
    };
  };
  getState(): object;
  afterLogin?(): void;
}

export interface StoreStart {
  startApp(): void;
  doInit(): void;
}

/** Starts an app whose users confirm a one-time password and then choose one of their stores. */
export function ContextInitMixin<Base extends Constructor<StoreContext>>(
  base: Base,
): Base & Constructor<StoreStart> {
  abstract class StartingContext extends base {
    startApp(): void {
      const { eventBus, eventNames, appDefaults } = this;
      if (!appDefaults.isMobile()) {
        // The timer lets the code that called `startApp` finish before `doInit` runs.
        setTimeout(() => this.doInit());
        return;
      }
      // Without a network `doInit` waits for the first "online" event and runs for that one alone.
      // The state below is sent in either case.
      if (appDefaults.checkConnection()) this.doInit();
      else window.addEventListener('online', () => this.doInit(), { once: true });
      eventBus.bind(eventNames.initDone, () => eventBus.unbind(eventNames.initDone));
      eventBus.trigger(events.initComplete, this.getState());
    }

    doInit(): void {
      const { eventBus, eventNames, models } = this;
      if (models.storeListModel.storeList.length > 0) {
        // Bound before `initComplete` is sent, so an `initDone` that is raised during that call is
        // heard. With an empty store list nobody enters from here.
        eventBus.bind(eventNames.initDone, () => this.enter());
      }
      eventBus.trigger(events.initComplete, this.getState());
    }

    private async enter(): Promise<void> {
      const { eventBus, eventNames, appDefaults, storage, models } = this;
      // Comes first, so that a later `initDone` doesn't enter again.
      eventBus.unbind(eventNames.initDone);
      const { confirmedOTP, liveStoreOTPConfirmed } = appDefaults.storageKeys;
      // Either of the two stored confirmations is enough; only when both are absent is the user
      // sent to the password page.
      if (!storage.getItem(confirmedOTP) && !storage.getItem(liveStoreOTPConfirmed)) {
        eventBus.trigger(events.ui.route, '/gen_otp');
        return;
      }
      // Whether a new password is on its way makes no difference to one that has been confirmed.
      await models.otpModel.requestOTP({ silent: true }).catch(() => {});
      this.afterLogin?.();
      if (this.hasStoresToChoose()) this.showStores();
      else {
        eventBus.trigger(events.ui.route, '/login');
        eventBus.trigger(events.login.perform);
      }
    }

    private hasStoresToChoose(): boolean {
      const { storeListModel, otpModel } = this.models;
      if (storeListModel.isSingleStore()) return false;
      const shops = storeListModel.storeList.filter(({ isHq }) => !isHq);
      // Head offices don't count as shops. Two shops lead to the list for everybody; with one shop
      // or none, only the user type "demo" skips it, and a missing type doesn't.
      return shops.length > 1 || otpModel.state.userType !== 'demo';
    }

    private showStores(): void {
      const show = () => this.eventBus.trigger(events.ui.route, '/my_stores/list');
      const { toastMessage } = this.models.otpModel.state;
      if (toastMessage) {
        // With a message, opening the list is left to the callback that goes along with the alert.
        this.eventBus.trigger(events.ui.alert, toastMessage, this.appDefaults.appName, show);
      } else show();
    }
  }
  return StartingContext;
}
