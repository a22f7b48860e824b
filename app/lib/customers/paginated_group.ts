/*
 * Asks the server for the page of a group that follows the elements already loaded, five at a time
 * unless the caller names another size.
 */
import { Deferrable, OnBus } from '../../mixins/deferrable';
import type { Outcome } from '../outcome';
import type { DetailGroup } from './detail_groups';

/** Reads further elements of one group of a detail. */
export class PaginatedGroup extends Deferrable(OnBus) {
  override readonly path = '/vantro/get_customer_details.php';
  readonly defaultPageSize = 5;

  getNext(
    groupKey: string | number,
    custId: string,
    loaded: number,
    pageSize?: number,
  ): Promise<Outcome<DetailGroup | null>> {
    // A size of 0 also falls back to the default.
    const page_size = pageSize || this.defaultPageSize;
    return this.get({ purpose: groupKey, cust_id: custId, page_size, offset: loaded });
  }
}
