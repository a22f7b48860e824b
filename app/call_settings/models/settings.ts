import { events } from '../../context/events';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { PermissionManager } from '../../lib/runtime_permissions';
import { Deferrable } from '../../mixins/deferrable';
import { textOf, write } from '../../mixins/write';
import { choosePreferredSims, hasDialer, lastCall, makeCall, readSims } from '../../platform/dialer';

export interface SettingsState {
  /** The SIMs whose calls are logged. */
  readonly preferredSims: readonly string[];
  readonly simSubscriptionIds: readonly string[];
  readonly isLoggerEnabled: boolean;
  /** The server's explanation of the call logger. */
  readonly on_screen_msg?: string;
  /** A question about the call logger is on its way. */
  readonly loading: boolean;
  /** The number for which a cloud call is being prepared. */
  readonly called?: string;
}

const LOGGER_PATH = '/vantro/call_logger_info.php';

interface LoggerAnswer {
  is_logger_enabled?: unknown;
  on_screen_msg?: string;
}

const NOTHING_KNOWN: SettingsState = {
  preferredSims: [],
  simSubscriptionIds: [],
  isLoggerEnabled: false,
  loading: false,
};

/** Which of the phone's calls are logged, and the cloud calls that the whole app places. */
export class Settings extends Deferrable(FeatureModel<SettingsState>) {
  protected state = NOTHING_KNOWN;
  private sendingLastCall = false;
  /** What the server was asked for last, to have a call connected. */
  private latestCall: object | undefined;

  async load(): Promise<void> {
    this.callLogger();
    const sims = await readSims();
    if (sims.ok) this.update((state) => void Object.assign(state, sims.value));
  }

  /** Switches the server's call logger on or off, or only asks how it stands. */
  async callLogger(enabled?: boolean): Promise<void> {
    if (enabled !== undefined) {
      await write(this.bus, LOGGER_PATH, {
        method: 'GET',
        query: { call_logger_enabled: enabled },
        busy: (isBusy) => this.setLoading(isBusy),
        done: 'Call Logger configuration updated successfully',
        accepted: (answer) => this.takeLogger(answer),
      });
      return;
    }
    this.setLoading(true);
    const answer = await this.indexAt<LoggerAnswer | null>(LOGGER_PATH);
    if (isDropped(answer)) return;
    this.setLoading(false);
    if (answer.ok) this.takeLogger(answer.value);
  }

  addPreferredSim(id: string): Promise<void> {
    const { preferredSims } = this.state;
    return this.preferSims(preferredSims.includes(id) ? preferredSims : [...preferredSims, id]);
  }

  removePreferredSim(id: string): Promise<void> {
    return this.preferSims(this.state.preferredSims.filter((sim) => sim !== id));
  }

  private async preferSims(sims: readonly string[]): Promise<void> {
    if (!hasDialer()) return;
    this.set({ preferredSims: [...sims] });
    await choosePreferredSims(sims);
    await this.load();
  }

  /** Lets the maker find out how this phone stores its calls. */
  async sendLastCallInfo(): Promise<void> {
    const call = await lastCall();
    if (!call.ok || this.sendingLastCall) return;
    await write(this.bus, '/vantro/log_call_debug_info.php', {
      json: call.value,
      busy: (isSending) => {
        this.sendingLastCall = isSending;
      },
      done: () => 'We received your message and get back to you shortly',
      undone: () => 'Problem in sending report',
      titles: { done: 'Success' },
    });
  }

  /** Has the server name the number through which it connects the call, and dials that. The latest request wins. */
  async makeCall(number: string, custId = ''): Promise<void> {
    if (this.state.called === number) return;
    const query = { number_to_call: number, cust_id: custId };
    this.latestCall = query;
    this.noteCalled(number);
    const path = '/vantro/initiateOutgoingCall.php';
    const call = await write(this.bus, path, { method: 'GET', query, done: () => '' });
    const isLatest = this.latestCall === query;
    if (isLatest) this.noteCalled(undefined);
    const connected = isLatest && call.ok && textOf(call.value.answer.ref_number);
    if (!connected) return this.alert('Failed to get number from Tallis', 'Failure');
    if (hasDialer() && (await PermissionManager.verifyCallPhone())) makeCall(connected);
  }

  private noteCalled(number: string | undefined): void {
    this.set({ called: number });
  }

  private setLoading(loading: boolean): void {
    this.set({ loading });
  }

  private takeLogger(answer: LoggerAnswer | null): void {
    this.update((state) => {
      state.isLoggerEnabled = Boolean(answer?.is_logger_enabled);
      state.on_screen_msg = answer?.on_screen_msg;
    });
  }

  private alert(message: string, title: string): void {
    this.bus.trigger(events.ui.alert, message, title);
  }
}
