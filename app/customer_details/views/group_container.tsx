import type { EventName } from '../../context/bus';
import type { DetailPage } from '../../context/events/arguments';
import type { RouteOptions } from '../../routes';
import type { DetailGroup } from '../models/detail_groups';

interface Props {
  groups: readonly DetailGroup[];
  /** The feature's event that loads more of a group. */
  viewMore: EventName<DetailPage>;
  custId?: string;
  routingOpts: Pick<RouteOptions, 'subAction'>;
}

/**
 * Shows a detail as the server describes it, one card for each group. It stands among the cards of a page:
 *
 *     <main class="page cards">
 *       {detail.data && <GroupContainer groups={detail.data} viewMore={customer_details} ... />}
 *     </main>
 */
export function GroupContainer({ groups }: Props) {
  return groups.map(({ group_title }, place) => (
    <section class="card" key={place}>
      <h2 class="card-head">{group_title}</h2>
    </section>
  ));
}
