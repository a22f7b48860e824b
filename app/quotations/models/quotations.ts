/*
 * Puts together the state of the quotations feature: one list and two form models that differ in
 * the addresses they load from and submit to. Both forms are handed the same list, so it has to be
 * built before them.
 */
import type { EventBus } from '../../context/bus';
import { QuotationAction } from './quotation_action';
import { QuotationList } from './quotation_list';

/** The quotations that the user may see, and the two forms that act on one of them. */
export class Quotations {
  readonly quotationList: QuotationList;
  readonly quotationAction: QuotationAction;
  readonly convertToOrderAction: QuotationAction;

  constructor(bus: EventBus) {
    this.quotationList = new QuotationList(bus);
    this.quotationAction = new QuotationAction(
      bus,
      { path: '/vantro/quotation_meta_form.php', submitPath: '/vantro/quotations_submit.php' },
      this.quotationList,
    );
    this.convertToOrderAction = new QuotationAction(
      bus,
      { path: '/vantro/convert_order_meta_form.php', submitPath: '/vantro/order_conversion_submit.php' },
      this.quotationList,
    );
  }

  /**
   * Gathers the three states under the keys that readers of the model use. It is put together anew
   * on each call, so the outer object is never the same one twice.
   */
  getState() {
    return {
      list: this.quotationList.getState(),
      action: this.quotationAction.getState(),
      convert_to_order: this.convertToOrderAction.getState(),
    };
  }
}
