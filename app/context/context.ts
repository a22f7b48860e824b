import { AppointmentListListener } from '../appointment_list/listeners';
import { AppointmentList } from '../appointment_list/models/appointment_list';
import { SettingsListeners } from '../call_settings/listeners';
import { Settings } from '../call_settings/models/settings';
import { ListOnMapsListeners } from '../customers_on_map/listeners';
import { ListOnMaps } from '../customers_on_map/models/list_on_maps';
import type { KeyValueStorage } from '../lib/storage';
import { loginListeners } from '../login/listeners';
import { Login } from '../login/models/login';
import { MasterListeners } from '../master/listeners';
import { MasterStore } from '../master/master';
import { forgetUser } from '../mixins/deferrable';
import { NotificationsListeners } from '../notifications/listeners';
import { Inbox } from '../notifications/models/inbox';
import { RemindersListeners } from '../reminders/listeners';
import { Appointments } from '../reminders/models/appointments';
import { FollowUps } from '../reminders/models/follow_ups';
import { ReminderCounts } from '../reminders/models/reminder_counts';
import { Supports } from '../reminders/models/supports';
import { ImpersonationListeners } from '../switch_user/listeners';
import { Impersonations } from '../switch_user/models/impersonations';
import type { EventBus } from './bus';
import { events } from './events';
import { FeatureLoader } from './feature_loader';
import { DefaultHandlers } from './listeners';
import { installRequestHook, installStatusHandlers } from './request_hook';

/** Every model's state, from which the root view draws the page. Features that haven't started have none. */
export type ApplicationState = ReturnType<Context['getState']>;

/** Owns one model per feature for the life of the app, connects them to the bus, and has changes drawn. */
export class Context {
  readonly models: Models;
  private readonly features: FeatureLoader;
  private drawing = false;

  constructor(
    readonly eventBus: EventBus,
    storage: KeyValueStorage,
  ) {
    this.models = createModels(eventBus, storage);
    const session = () => this.models.userLogin.getState();
    installRequestHook(eventBus, session);
    installStatusHandlers(eventBus);
    eventBus.bind(events.models.changed, (deferred) => this.notifyView(deferred));
    // First of all, so that no answer for the previous user reaches what the features set up for the next.
    eventBus.bind(events.login.switch_user, forgetUser);
    this.connectListeners();
    this.features = new FeatureLoader(eventBus, storage);
    eventBus.trigger(events.initComplete, this.getState());
    if (session().loggedIn) eventBus.trigger(events.login.autoLogin);
  }

  /** One entry per feature, under the feature's key; those of a group share one. */
  getState() {
    const { appointments, followups, supports, reminderCountsByGroup, userLogin, ...features } = this.models;
    return {
      ...states(features),
      ...this.features.getState(),
      authInfo: userLogin.getState(),
      reminders: {
        counts: reminderCountsByGroup.getState(),
        appointments: appointments.getState(),
        followups: followups.getState(),
        supports: supports.getState(),
      },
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

  private connectListeners(): void {
    const { eventBus: bus, models } = this;
    loginListeners(models.userLogin, bus, models);
    MasterListeners(models.masterStore, bus);
    DefaultHandlers(bus, models.masterStore);
    RemindersListeners(bus, models);
    ImpersonationListeners(models.impersonations, bus);
    AppointmentListListener(models.appointmentList, bus);
    NotificationsListeners(bus, models.notifications);
    ListOnMapsListeners(models.listOnMaps, bus);
    SettingsListeners(bus, models.settings);
  }
}

type Models = ReturnType<typeof createModels>;

/** What the home pages and the menu are drawn from, and what works in the background. */
function createModels(bus: EventBus, storage: KeyValueStorage) {
  return {
    userLogin: new Login(bus, storage),
    masterStore: new MasterStore(storage, bus),
    appointments: new Appointments(bus),
    followups: new FollowUps(bus),
    supports: new Supports(bus),
    reminderCountsByGroup: new ReminderCounts(bus),
    appointmentList: new AppointmentList(bus),
    notifications: new Inbox(bus),
    listOnMaps: new ListOnMaps(bus),
    settings: new Settings(bus),
    impersonations: new Impersonations(bus),
  };
}

type Stateful = Readonly<Record<string, { getState(): unknown }>>;

function states<Features extends Stateful>(features: Features) {
  return Object.fromEntries(Object.entries(features).map(([key, model]) => [key, model.getState()])) as {
    [Key in keyof Features]: ReturnType<Features[Key]['getState']>;
  };
}
