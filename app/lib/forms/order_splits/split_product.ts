import { recordsIn } from '../../values';
import type { Id } from '../choices';

/** What a customer holds of a product, of which a part can go to one of the outlets. Figures may come as texts. */
export interface SplitProduct {
  readonly id: Id;
  readonly name?: string;
  readonly total_quantity_in_hand?: string | number | null;
  /** The coupons that come with each unit. */
  readonly per_quantity_coupons?: string | number | null;
  /** Where the product is installed. */
  readonly installation_details?: readonly { readonly id: Id; readonly label: string }[] | null;
  /** Only true counts. */
  readonly training_required?: unknown;
  /** The most that one line can take. */
  readonly max_qty_to_split?: string | number | null;
}

/** A product of which a part goes to an outlet. */
export interface SplitLine {
  /** Undefined until a product is chosen, null once the choice was taken back. */
  readonly productId: Id | null | undefined;
  /** As it was typed. */
  readonly quantity: string | null;
  readonly selectedInstallation: Id | null;
}

export const splitProductsIn = (local: Readonly<Record<string, unknown>>): readonly SplitProduct[] =>
  recordsIn<SplitProduct>(local.order_split_product);

/** The whole units or coupons in a figure; no number when it is none. */
export const wholePart = (figure: unknown): number => Math.trunc(Number.parseFloat(String(figure)));
