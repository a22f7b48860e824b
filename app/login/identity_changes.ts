import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { failed, isDropped, type Outcome, SUPERSEDED } from '../lib/outcome';
import { UserAuthorization } from '../lib/user_authorization';
import type { MasterStore } from '../master/master';
import { type DialerSession, startDialer } from '../platform/dialer';
import { homeOf } from '../redirect';
import { apiContext } from '../settings';
import type { Login } from './models/login';
import type { RegisteredPartner } from './models/stored_session';

const NOT_SWITCHED = 'Could not switch to the other account. Check the network and try again.';

export type Masters = Pick<MasterStore, 'init' | '_flushCache' | 'getState'>;

/** What follows when a user signs in, or goes on as somebody else: new lists and rights, and the right page. */
export class IdentityChanges {
  constructor(
    private readonly model: Login,
    private readonly bus: EventBus,
    private readonly masterStore: Masters,
  ) {}

  async login(): Promise<void> {
    const otpRequired = this.model.rememberedUserNeedsOTP();
    const answer = await this.model.login();
    if (!answer?.ok) return;
    this.introduceToChat();
    if (!(await this.loadMasters()).ok) return;
    this.startDialer(answer.value, { otpRequired, callHistoryEnabled: readsCallHistory() });
    this.redraw();
  }

  async loginPartner(registration: RegisteredPartner): Promise<void> {
    this.model.setLoginData(registration);
    this.introduceToChat();
    if (!(await this.loadMasters()).ok) return;
    if (readsCallHistory()) this.startDialer(registration);
    this.redraw();
  }

  /** The user is still signed in from the last run. */
  resume(): void {
    this.introduceToChat();
    this.model.registerForPush();
    this.masterStore.init();
  }

  async impersonate(employeeId: string): Promise<void> {
    const answer = await this.model.impersonate(employeeId);
    if (answer.ok) await this.openHome();
  }

  endImpersonation(): Promise<void> {
    this.model.clearImpersonations();
    return this.openHome();
  }

  /** The user has chosen another of the own accounts. Without its lists, the one that is in use stays chosen. */
  async switchAccount(): Promise<void> {
    this.masterStore._flushCache();
    const lists = await this.loadMasters();
    if (isDropped(lists)) return;
    const [inUse] = UserAuthorization.accounts;
    if (!lists.ok && inUse) UserAuthorization.setAccount(inUse.id);
    this.redraw();
    if (!lists.ok) {
      this.bus.trigger(events.ui.alert, NOT_SWITCHED, 'Info');
      return;
    }
    if (inUse) this.bus.trigger(events.ui.alert, `Switched to ${inUse.name} account`, 'Info');
    this.bus.trigger(events.ui.route, homeOf(inUse?.id));
  }

  /** The outcome is a dropped one for a user who isn't there any more. */
  private async loadMasters(): Promise<Outcome<unknown>> {
    const { authenticationToken } = this.model.getState();
    const lists = await this.masterStore.init();
    return this.model.getState().authenticationToken === authenticationToken ? lists : failed(SUPERSEDED);
  }

  /** Once the lists are there, the log-in page leads home. Without them the page stays, and says so. */
  private async openHome(): Promise<void> {
    const lists = await this.loadMasters();
    if (isDropped(lists)) return;
    if (lists.ok) this.bus.trigger(events.ui.route, '/login', true);
    this.model.setInProgress(false);
  }

  private introduceToChat(): void {
    const { user, email } = this.model.getState();
    this.bus.trigger(events.chat.setVisitorDetails, { name: user.value, email });
  }

  /** The dialer uploads the call log by itself, with the user's credentials. */
  private startDialer(
    { authtoken = '', key = '' }: { authtoken?: string; key?: string },
    options: Pick<DialerSession, 'otpRequired' | 'callHistoryEnabled'> = {},
  ): void {
    const assignToGroup = this.masterStore.getState().assignToGroup?.values;
    startDialer({ authToken: authtoken, authKey: key, assignToGroup, apiContext, ...options });
  }

  private redraw(): void {
    this.bus.trigger(events.models.changed);
  }
}

const readsCallHistory = (): boolean => UserAuthorization.authorized('call_history', 'read');
