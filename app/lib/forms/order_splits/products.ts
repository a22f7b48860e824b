/*
 * Keeps the lines of a product split and checks each against the product it names. The products
 * come from the form's local records and don't change; lines refer to them by id, and the checks,
 * the sent data and the training question look them up anew. The base class stores the lines and
 * caches their states, so edits must go through its methods.
 */
import { firstMissing } from '../../state_machine/missing';
import type { Id } from '../choices';
import { type Checks, LineField, type LineState } from '../line_field';
import { GreaterThan, LesserThan, Required } from '../validators';
import { type SplitLine, type SplitProduct, splitProductsIn, wholePart } from './split_product';

/**
 * The product starts as undefined, not null, because limitOf treats an untouched line differently
 * from one whose choice was taken back.
 */
const BLANK: SplitLine = { productId: undefined, quantity: null, selectedInstallation: null };

const required = [Required()];

/** The products that are split. There is always a line to fill in. */
export class Products extends LineField<SplitLine> {
  private readonly products: readonly SplitProduct[];

  constructor(local: Readonly<Record<string, unknown>>) {
    super(BLANK);
    // Set after super, which is early enough: the base class runs the checks only once a state is
    // asked for.
    this.products = splitProductsIn(local);
  }

  getData() {
    return this.lines.map(({ productId, quantity, selectedInstallation }) => {
      const product = this.productOf(productId);
      // Both figures are cut to whole numbers first: "2.5" units at 3 coupons give 2 × 3 = 6. A
      // missing figure makes NaN, which is sent as null.
      const coupons = wholePart(quantity) * wholePart(product?.per_quantity_coupons);
      return {
        product_id: productId ?? null,
        quantity,
        total_quantity_in_hand: product?.total_quantity_in_hand ?? null,
        coupons: Number.isNaN(coupons) ? null : coupons,
        installation_details: selectedInstallation,
        max_qty_to_split: product?.max_qty_to_split ?? null,
      };
    });
  }

  get needsTraining(): boolean {
    return this.lines.some(({ productId }) => this.productOf(productId)?.training_required === true);
  }

  addOrder(): void {
    this.add();
  }

  putOrder(index: number, attribute: keyof SplitLine, value: Id | null): void {
    const isProduct = attribute === 'productId';
    // A new product starts the line afresh, since the old quantity and installation belonged to
    // the product before.
    this.change(index, isProduct ? { ...BLANK, productId: value } : { [attribute]: value });
  }

  deleteOrder(index: number): void {
    // Keeps the last line, so there is no need for a check before calling.
    if (this.lines.length > 1) this.remove(index);
  }

  protected checksOf({ productId }: SplitLine): Checks<SplitLine> {
    return {
      productId: required,
      quantity: [...required, GreaterThan(1), ...this.limitOf(productId)],
      selectedInstallation: required,
    };
  }

  /** The installation is asked for, but the line can do without. */
  protected override stateOf(line: SplitLine): LineState<SplitLine> {
    // The base class marks an empty installation as required, and that entry is kept for the view.
    // What is missing is then worked out again from the other two, so the installation can't hold
    // the form back.
    const { entries } = super.stateOf(line);
    const { productId, quantity } = entries;
    return { entries, missing: firstMissing(Object.entries({ productId, quantity })) };
  }

  /** There is none where nobody counts what is in hand, nor after a choice was taken back. */
  private limitOf(productId: SplitLine['productId']) {
    const product = this.productOf(productId);
    // A stock of 0 is counted; only null and undefined are not.
    const isCounted = (product?.total_quantity_in_hand ?? null) !== null;
    if (productId !== undefined && !isCounted) return [];
    // An untouched line gets 0, which refuses a quantity of 3 until a product is chosen. For a
    // maximum of "5" the check uses the number 5 and the message the text.
    const most = product ? product.max_qty_to_split : 0;
    return [LesserThan(wholePart(most), `Maximum qty allowed to split: ${most}`)];
  }

  private productOf(id: SplitLine['productId']): SplitProduct | undefined {
    // Compares strictly, so an id of 1 doesn't find "1".
    return this.products.find((product) => product.id === id);
  }
}
