import type { EventBus } from '../../../context/bus';
import type { Employee } from '../../../lib/forms/passengers/passengers';
import { recordsIn } from '../../../lib/values';
import { Deferrable, OnBus } from '../../../mixins/deferrable';

class Directory extends Deferrable(OnBus, { cache: true }) {
  override readonly path = '/vantro/get_cust_name.php';
}

class PersonalRecords extends Deferrable(OnBus, { cache: true }) {
  override readonly path = '/vantro/bookings.php';
}

/** Those with whom the user may travel: employees and partners. */
export class Colleagues {
  private readonly directory: Directory;

  constructor(private readonly bus: EventBus) {
    this.directory = new Directory(bus);
  }

  /** Finds nobody when the answer failed, or when another name is searched by then. */
  async search(name: string): Promise<Employee[]> {
    const answer = await this.directory.get<unknown>({ purpose: 'employee_partner', search_string: name });
    return answer.ok ? recordsIn(answer.value) : [];
  }

  /** What the office knows of somebody who travels. */
  async detailsOf({ value }: Employee): Promise<Readonly<Record<string, unknown>>> {
    // Each question has a model of its own, so that none takes the place of the one about another passenger.
    const answer = await new PersonalRecords(this.bus).get({ purpose: 'auto_fetch', emp_id: value });
    return answer.ok ? Object(answer.value) : {};
  }
}
