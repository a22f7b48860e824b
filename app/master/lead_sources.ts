import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { FoundOptions } from '../lib/state_machine/types';
import { Deferrable, OnBus } from '../mixins/deferrable';
import type { MasterRecord } from './master_lists';

/** Lead sources are too many for a master list, so selects search them on the server. */
class LeadSources extends Deferrable(OnBus, { cache: true, showError: false }) {
  override readonly path = '/vantro/get_master_details.php';

  async search(id: string, text: string): Promise<FoundOptions> {
    const query = { purpose: 'lead_source_dtl', lead_source_id: id, lead_source_txt: text };
    const answer = await this.get<MasterRecord | null>(query);
    const sources = answer.ok ? (answer.value?.values ?? []) : [];
    return { options: sources.map(({ id, name }) => ({ label: name, value: id })), complete: false };
  }
}

export function start(bus: EventBus): void {
  const sources = new LeadSources(bus);
  bus.bind(events.master.search.leadSourceName, async (id, text, callback) =>
    callback(null, await sources.search(id, text)),
  );
}
