import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { isOnline } from '../../platform/network';
import { AgentStatus } from './agent_status';
import { CallList } from './call_list';
import { ContactSearch } from './contact_search';
import { CustomerNames } from './customer_names';
import { NumberActions } from './number_actions';
import { Recordings } from './recordings';
import { uploadCallLog } from './upload';

/** The user's phone calls, and whom to call next. */
export class CallHistory {
  readonly calls: CallList;
  readonly contacts: ContactSearch;
  readonly recordings: Recordings;
  readonly customerNames: CustomerNames;
  readonly numbers: NumberActions;
  readonly agent: AgentStatus;

  constructor(private readonly bus: EventBus) {
    this.calls = new CallList(bus);
    this.contacts = new ContactSearch(bus);
    this.recordings = new Recordings(bus);
    this.customerNames = new CustomerNames(bus);
    this.numbers = new NumberActions(bus, () => this.reload());
    this.agent = new AgentStatus(bus);
  }

  getState() {
    const { calls, contacts, recordings, numbers, agent } = this;
    return {
      list: calls.getState(),
      dialer: contacts.getState(),
      recordings: recordings.getState(),
      dialogs: numbers.getState(),
      ...agent.getState(),
    };
  }

  /** Uploads the phone's log and then loads the calls. After a failure it does so only for a page that opens. */
  async refresh({ isOpening }: { isOpening: boolean }): Promise<void> {
    const isUploaded = await this.calls.upload();
    // Without a network it is for the list to say so.
    if (!isUploaded && (isOnline() || !isOpening))
      this.bus.trigger(events.ui.alert, 'Problem in syncing', 'Info');
    if (isUploaded || isOpening) this.reload({ isOpening });
  }

  /** Uploads the phone's log without a word to the user, so that the next list has the newest calls. */
  async backgroundSync(): Promise<void> {
    await uploadCallLog();
    this.contacts._flushCache();
  }

  private reload(options?: { isOpening: boolean }): void {
    this.contacts._flushCache();
    this.calls.fetch(options);
  }
}
