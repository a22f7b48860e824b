import { isDropped } from '../../lib/outcome';
import type { Query } from '../../lib/query_string';
import type { OptionsCallback, SelectOption } from '../../lib/state_machine/types';
import { recordsIn } from '../../lib/values';
import { Deferrable, OnBus } from '../../mixins/deferrable';

/** Finds the customers whose names match, for the select that asks for them. */
export class CustomerNames extends Deferrable(OnBus) {
  override readonly path = '/vantro/get_cust_name.php';

  async search(query: Query, callback: OptionsCallback): Promise<void> {
    const answer = await this.get<unknown>({ ...query, purpose: 'customer_name' });
    if (isDropped(answer)) return;
    callback(null, { options: answer.ok ? recordsIn<SelectOption>(answer.value) : [], complete: false });
  }
}
