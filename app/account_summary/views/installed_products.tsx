/*
 * Lists a customer's products with their activation, licence expiry and renewal fee, or says that
 * there are none. Dates go through one helper with a fallback text, while fees are printed as they
 * came.
 */
import { Pointer } from 'lucide-preact';
import { formattedDate } from '../../lib/dates';
import type { InstalledProduct } from '../models/accounts';

/** What the customer has bought, and until when the licences last. */
export const InstalledProducts = ({ products }: { products: readonly InstalledProduct[] }) => (
  <section class="card">
    <h2 class="card-head">Installed Products</h2>
    {products.length > 0 ? (
      <ul class="card-body">
        {products.map((product, place) => (
          <Product key={place} product={product} />
        ))}
      </ul>
    ) : (
      <p class="card-body">No Installation History!</p>
    )}
  </section>
);

/**
 * The comma belongs to the fee's clause, so that a product without a fee ends cleanly at its
 * expiry date.
 */
const Product = ({ product }: { product: InstalledProduct }) => (
  <li class="contact">
    <span class="row-icon">
      <Pointer />
    </span>
    <div class="contact-text">
      <b>{product.product_name}</b>
      <p class="row-line">Activated on {day(product.activation_date)}</p>
      <p class="row-line wrap">
        License Expiry on {day(product.expiry_date)}
        {hasFee(product) && (
          <>
            , Renewal fee <span class="amount">₹{product.order_value}</span>
          </>
        )}
      </p>
    </div>
  </li>
);

/** A fee of "0" is one, too. */
const hasFee = ({ order_value: fee }: InstalledProduct): boolean =>
  fee !== '' && fee !== null && fee !== undefined;

/**
 * A date that formats to nothing reads "n.a"; "2020-03-04 00:00" gives "04-Mar-20", its time left
 * out.
 */
const day = (date: string | null | undefined): string => formattedDate(date, 'DD-MMM-YY') || 'n.a';
