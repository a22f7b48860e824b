/*
 * Derives from the customer list which products each holder has and to which outlets they can go.
 * The holdings are computed once, when the module loads, and the arithmetic on positions gives the
 * same data at every start. `findHolding` hands out the shared objects themselves, so quantities
 * lowered by a caller stay lowered for later requests.
 */
import { type Customer, customers } from './customer_data';

/** What a customer holds of a product, as the form gets it. */
interface HeldProduct {
  id: string;
  name: string;
  total_quantity_in_hand: number;
  per_quantity_coupons: number;
  installation_details: { id: string; label: string }[];
  training_required: boolean;
  /**
   * Starts at no more than 5 and no more than what is in hand.
   */
  max_qty_to_split: number;
}

export interface Holding {
  customer: Customer;
  outlets: { value: string; label: string }[];
  products: HeldProduct[];
}

const KINDS = [
  { id: '102', name: 'Retail Billing Counter', coupons: 0, installed: true },
  { id: '104', name: 'Mobile Orders', coupons: 1, installed: false },
  { id: '201', name: 'On-site Training', coupons: 3, needsTraining: true },
  { id: '105', name: 'Accounts', coupons: 0, installed: true },
];

/**
 * A holding gets the first (number + 2) % 5 of these: number 0 gets two, number 3 gets none.
 */
const PLACES = ['Market Road', 'Bus Stand', 'Fort Gate', 'Lake View'];

/** Every third customer holds something. Each fifth of these has no outlet yet that it could go to. */
const holding = (customer: Customer, number: number): Holding => ({
  customer,
  outlets: PLACES.slice(0, (number + 2) % 5).map((place, turn) => ({
    value: `L-${4000 + number * 10 + turn}`,
    label: `${customer.cust_name}, ${place}`,
  })),
  products: KINDS.filter((_, kind) => number % 4 !== kind).map(
    ({ id, name, coupons, installed = false, needsTraining = false }, kind) => {
      // Gives 2 to 12. `kind` is the position after filtering, not the one in `KINDS`: for number
      // 1 and kind 2, (5 + 14) % 11 is 8, so 10 are in hand and at most 5 can be split.
      const inHand = 2 + ((number * 5 + kind * 7) % 11);
      return {
        id,
        name,
        total_quantity_in_hand: inHand,
        per_quantity_coupons: coupons,
        installation_details: installed
          ? [
              { id: `${customer.cust_id}-1`, label: 'Head office' },
              { id: `${customer.cust_id}-2`, label: 'Godown' },
            ]
          : [],
        training_required: needsTraining,
        max_qty_to_split: Math.min(inHand, 5),
      };
    },
  ),
});

/** What is left to split. Accepted splits take from it. */
export const holdings: Holding[] = customers.filter((_, place) => place % 3 === 0).map(holding);

/**
 * Accepts unknown because the id may come straight from a request body. The comparison is strict,
 * so a value of another type finds nothing.
 */
export const findHolding = (custId: unknown): Holding | undefined =>
  holdings.find(({ customer }) => customer.cust_id === custId);

/**
 * Gives 0 when there are no products or all are used up.
 */
export const inHandOf = ({ products }: Holding): number =>
  products.reduce((sum, { total_quantity_in_hand }) => sum + total_quantity_in_hand, 0);
