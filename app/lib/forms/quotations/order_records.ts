import type { EventName } from '../../../context/bus';
import type { Way } from '../../state_machine/missing';
import type { PlainFieldState } from '../../state_machine/types';
import type { Id } from '../choices';

export type { Id };

/** The local list with the products of each type of order field. A form gives such a field its type as its id. */
export const PRODUCT_LISTS = {
  quotation_license_order: 'product_list',
  quotation_service_order: 'service_product_list',
  quotation_upgradation_order: 'upgradation_product_list',
  quotation_asa_order: 'asa_product_list',
  quotation_subscription_order: 'subscription_product_list',
} as const;

export type OrderType = keyof typeof PRODUCT_LISTS;

/** What one line of each type is called. */
export const LINE_NAMES: Readonly<Record<OrderType, string>> = {
  quotation_license_order: 'licence',
  quotation_service_order: 'service',
  quotation_upgradation_order: 'upgradation',
  quotation_asa_order: 'ASA',
  quotation_subscription_order: 'subscription',
};

/** A number of the server's, which may come as text. */
export type Figure = string | number | null | undefined;

/** Rates in percent. */
export interface TaxRates {
  readonly sales_tax?: Figure;
  readonly service_tax?: Figure;
  readonly cst_tax?: Figure;
  readonly cgst_tax?: Figure;
  readonly sgst_tax?: Figure;
  readonly igst_tax?: Figure;
}

/** Stands for the order that is being written, for as long as it has no number. */
export const THIS_ORDER = 'current_order';

/** An entry of a product list. While no product is chosen, a line has one without any of this. */
export interface QuotationProduct extends TaxRates {
  readonly id?: Id;
  readonly name?: string;
  /** In rupees. A product without it has no price in dollars either. */
  readonly list_price?: Figure;
  readonly usd_price?: Figure;
  /** "1": CGST and SGST; "2": IGST. */
  readonly gst_type?: Id | null;
  readonly hours_selection_required?: unknown;
  readonly quantity_noneditable?: unknown;
  readonly training_required?: unknown;
  /** Coupons that come with each unit, by where the training is held. */
  readonly local_coupon?: Figure;
  readonly exstation_coupon?: Figure;
  readonly outstation_coupon?: Figure;
  readonly online_coupon?: Figure;
  /** The types of server of which the product needs one. */
  readonly required_server_type?: readonly Id[] | null;
  /** The type of server that the product itself is. */
  readonly server_type_id?: Id | null;
  /** What ASA costs for each client of an installation. */
  readonly client_asa_amount?: Figure;
  readonly skew_property_id?: Id | null;
}

/** An installation of the customer's that can be upgraded or serviced. */
export interface InstallationDetail {
  readonly install_id: Id;
  readonly server_type_id?: Id | null;
  readonly install_product?: string;
  readonly no_of_clients?: Figure;
  readonly installed_custom_licene?: readonly CustomLicence[] | null;
}

export interface CustomLicence {
  readonly skew_property_id?: Id | null;
  readonly value?: Figure;
}

/** A server that the customer has, or has ordered. */
export interface ServerDetail {
  readonly value: Id;
  readonly server_type_id?: Id | null;
  readonly order_installed?: boolean;
  readonly product_name?: string;
}

/** How the training for an order can be delivered, and the coupons that this brings. */
export interface ProductDelivery {
  readonly id: Id;
  readonly coupon?: Figure;
}

/** The taxes that apply in a line's tax mode, as its product has them. Those that don't apply are null. */
export interface Taxes {
  readonly salesTax: Figure;
  readonly serviceTax: Figure;
  readonly cgstTax: Figure;
  readonly sgstTax: Figure;
  readonly igstTax: Figure;
}

/** What an order gives to all its lines. */
export interface OrderTerms {
  readonly currency: string;
  readonly taxMode: string | null;
}

/** One line of an order, as views and the rules of its form see it. */
export interface OrderLineState extends Taxes {
  /** Holds the product's id. */
  readonly product: PlainFieldState;
  readonly quantity: PlainFieldState;
  readonly hours: PlainFieldState;
  readonly sellingPrice: PlainFieldState;
  readonly netAmount: PlainFieldState;
  readonly productName?: string;
  readonly listPrice: number | null;
  /** For one unit; negative when it sells above its list price. */
  readonly discountValue: number;
  readonly discountPercent: number;
  /** The form's currency when the line's product was chosen. */
  readonly currencyType: string;
  readonly taxMode: string | null;
  readonly gstType?: Id | null;
  readonly hoursSelectionRequired: boolean;
  readonly quantityNonEditable: boolean;
  readonly trainingRequired: boolean;
  readonly localCoupon: Figure;
  readonly exstationCoupon: Figure;
  readonly outstationCoupon: Figure;
  readonly onlineCoupon: Figure;
  readonly requiredServerType: readonly Id[];
  readonly serverTypeId?: Id | null;
  /** The server that a licence belongs to. */
  readonly mappedServer?: Id | null;
  /** The installations that an upgradation, ASA or subscription is for. */
  readonly refServer: readonly Id[];
  /** Why the line can't be sold like this, in short texts. */
  readonly problems: readonly string[];
  readonly missing: Way | undefined;
}

export interface OrdersState {
  readonly items: readonly OrderLineState[];
  readonly missing: Way | undefined;
  readonly productDeliveryByList: readonly ProductDelivery[];
}

/** One line as it is submitted, and as it comes back with a saved quotation. */
export interface OrderLineValue {
  readonly product?: Id;
  readonly quantity?: Figure;
  /** Of services alone. */
  readonly hours?: Figure;
  readonly selling_price: number | null;
  readonly discount_value: number;
  readonly discount_percent: number;
  readonly net_amount: number | null;
  /** Servers or installations. Services have none. */
  readonly ref_server?: readonly Id[];
  readonly list_price: number | null;
  readonly sales_tax_percent?: Figure;
  readonly service_tax_percent?: Figure;
}

/** What can be changed of a line. */
export type OrderLineKey =
  'productId' | 'quantity' | 'hours' | 'sellingPrice' | 'netAmount' | 'mappedServer' | 'refServer';

/** The events by which an editor has its feature change the lines. Where a form has none, they are read-only. */
export interface OrderLineEvents {
  readonly addOrder?: EventName<[orderType: string]>;
  readonly putOrder?: EventName<[orderType: string, lineIndex: number, key: OrderLineKey, value: unknown]>;
  readonly deleteOrder?: EventName<[orderType: string, lineIndex: number]>;
}
