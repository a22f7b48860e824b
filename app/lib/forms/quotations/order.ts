import type { EventBus } from '../../../context/bus';
import { events } from '../../../context/events';
import { type Amount, amountOf } from '../../money';
import { isEmpty } from '../../values';
import { type LineProblem, missing, missingEntries, refusedEntries } from './line_problems';
import type {
  InstallationDetail,
  OrderLineState,
  OrderLineValue,
  OrderTerms,
  QuotationProduct,
} from './order_records';
import { type OrderValues, orderLineState, type UncheckedLineState } from './order_state';
import { listPriceOf, netAmountFrom, sellingPriceFrom } from './prices';
import { taxesIn, taxFactor } from './taxes';

const MISMATCH =
  'Mismatch in Vertical and the chosen product. Kindly edit the quotation to select the correct product and try again!';

/** What all lines of one order field draw on. */
export interface OrderSources {
  readonly bus: EventBus;
  readonly products: readonly QuotationProduct[];
  readonly installations: readonly InstallationDetail[];
}

/** A line as it outlasts a restart. */
export interface OrderDraft {
  readonly currencyType: string;
  readonly taxMode: string | null;
  readonly values: OrderValues;
}

/** One line of an order: a product, how much of it is sold, and at which price without and with tax. */
export class Order {
  protected product: QuotationProduct = {};
  protected values: OrderValues = {};
  /** It is sold in whole units alone. */
  protected readonly isWhole: boolean = true;
  private state: OrderLineState | undefined;
  /** In which the line is priced: that of the order when its product was chosen. */
  private currencyType: string;

  constructor(
    protected readonly sources: OrderSources,
    private terms: OrderTerms,
  ) {
    this.currencyType = terms.currency;
  }

  update(key: string, value: unknown): void {
    this.keep({ [key]: value });
    if (key === 'productId') this.setProduct(value);
    else if (key === 'netAmount') this.updateSellingPriceFromNetAmount();
    else if (key === 'sellingPrice' || key === 'quantity' || key === 'hours') {
      this.updateNetAmountFromSellingPrice();
    }
  }

  /** Starts the line over, with one unit at its list price. */
  setProduct(productId: unknown): void {
    this.currencyType = this.terms.currency;
    this.choose({ productId });
    if (!this.hasProduct) return;
    this.keep({ sellingPrice: this.getListPrice(), quantity: 1, hours: null });
    this.updateNetAmountFromSellingPrice();
  }

  /** Takes over a line of a saved order. */
  setValue(line: Partial<OrderLineValue>): void {
    const { product, selling_price: sellingPrice, quantity, hours, net_amount: agreed } = line;
    this.choose({ productId: product, sellingPrice, quantity, hours });
    this.updateNetAmountFromSellingPrice();
    // What was agreed on stays, to the paisa: its price has been rounded, and doesn't always lead back to it.
    const price = sellingPriceFrom(agreed, this.values, this.getTaxFactor());
    if (price !== null && amountOf(sellingPrice)?.eq(price)) this.keep({ netAmount: agreed });
    // The line is asked for another product from now on, but nobody has heard yet that it had one.
    if (!this.hasProduct && !isEmpty(product)) this.warnOfMismatch();
  }

  /** Takes over what the order says by now. */
  follow(terms: OrderTerms): void {
    const before = this.terms;
    this.terms = terms;
    if (terms.currency !== before.currency) this.keep({});
    // An amount that was agreed on must not move by a paisa because another line is added.
    if (terms.taxMode !== before.taxMode) this.updateNetAmountFromSellingPrice();
  }

  /** The same record for as long as the line stays the same. */
  getState(): OrderLineState {
    if (!this.state) {
      const { product, values, currencyType, isWhole } = this;
      const { taxMode, currency: orderCurrency } = this.terms;
      const listPrice = this.getListPrice();
      const state = orderLineState({
        product,
        values,
        listPrice,
        currencyType,
        taxMode,
        isWhole,
        orderCurrency,
      });
      // All else follows from the product.
      const problems = this.hasProduct
        ? [...refusedEntries(state), ...this.missingFrom(state)]
        : [missing('product', 'Product')];
      this.state = {
        ...state,
        problems: problems.map(({ message }) => message),
        missing: problems[0] && [problems[0].entry],
      };
    }
    return this.state;
  }

  getData(): OrderLineValue {
    const { values } = this;
    const { listPrice, discountValue, discountPercent, salesTax, serviceTax } = this.getState();
    return {
      product: this.product.id,
      quantity: values.quantity,
      hours: values.hours,
      selling_price: amountOf(values.sellingPrice)?.toNumber() ?? null,
      discount_value: discountValue,
      discount_percent: discountPercent,
      net_amount: amountOf(values.netAmount)?.toNumber() ?? null,
      ref_server: undefined,
      list_price: listPrice,
      sales_tax_percent: salesTax,
      service_tax_percent: serviceTax,
    };
  }

  getDraft(): OrderDraft {
    return { currencyType: this.currencyType, taxMode: this.terms.taxMode, values: this.values };
  }

  putDraft(values: OrderValues): void {
    this.choose(values);
  }

  private get hasProduct(): boolean {
    return this.product.id !== undefined;
  }

  protected getListPrice(): number | null {
    return listPriceOf(this.product, this.currencyType);
  }

  protected getTaxFactor(): Amount {
    return taxFactor(taxesIn(this.terms.taxMode, this.product));
  }

  /** What the line still needs. */
  protected missingFrom(state: UncheckedLineState): LineProblem[] {
    return missingEntries(state);
  }

  protected keep(values: OrderValues): void {
    this.values = { ...this.values, ...values };
    this.state = undefined;
  }

  protected updateNetAmountFromSellingPrice(): void {
    const { values } = this;
    this.keep({ netAmount: netAmountFrom(values.sellingPrice, values, this.getTaxFactor()) });
    if (this.hasProduct) this.warnOfMismatch();
  }

  protected updateSellingPriceFromNetAmount(): void {
    const { values } = this;
    this.keep({ sellingPrice: sellingPriceFrom(values.netAmount, values, this.getTaxFactor()) });
    if (this.hasProduct) this.warnOfMismatch();
  }

  /** Nothing of the product before stays. */
  private choose(values: OrderValues): void {
    this.values = {};
    this.keep(values);
    this.product = this.sources.products.find(({ id }) => id === values.productId) ?? {};
  }

  /** Tells of a product that has been priced without the tax that it lacks. */
  private warnOfMismatch(): void {
    const { sellingPrice, netAmount } = this.values;
    const isPriced = !isEmpty(sellingPrice) && !isEmpty(netAmount);
    if (isPriced && taxesIn(this.terms.taxMode, this.product).salesTax === undefined) {
      this.sources.bus.trigger(events.ui.alert, MISMATCH, 'Info');
    }
  }
}
