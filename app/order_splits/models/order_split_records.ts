import type { CustomerSummary } from '../../context/events/arguments';

/** A customer who holds products that the outlets can get a part of. Figures may come as texts. */
export interface OrderSplitRecord extends CustomerSummary {
  readonly id: string;
  readonly cust_location?: string | null;
  readonly total_quantity_in_hand?: string | number | null;
  readonly products?: readonly HeldProduct[] | null;
  /** The customer's outlets. */
  readonly lead_list?: readonly Outlet[] | null;
}

export interface HeldProduct {
  readonly name?: string | null;
  readonly quantity_in_hand?: string | number | null;
}

export interface Outlet {
  readonly value: string;
  readonly label: string;
}
