import type { FormDefinition } from '../types';
import type { CompositeType, CompositeTypes } from './composite_type';

type Load = () => Promise<{ readonly compositeTypes: CompositeTypes }>;

const orders: Load = () => import('../../forms/quotations');
const addresses: Load = () => import('../../forms/address');

/** Where the composite types stand. Each arrives with the first form that has such a field. */
const places: Readonly<Record<string, Load>> = {
  quotation_license_order: orders,
  quotation_service_order: orders,
  quotation_upgradation_order: orders,
  quotation_asa_order: orders,
  quotation_subscription_order: orders,
  customer_address: addresses,
  address_select: addresses,
  customer_contacts: () => import('../../forms/customer_contacts'),
  lead_contacts: () => import('../../forms/lead_contacts'),
  customer_images: () => import('../../forms/customer_images'),
  activity_date: () => import('../../forms/activity_date'),
  order_split_product: () => import('../../forms/order_splits'),
  logistics: () => import('../../forms/logistics'),
  user_defined_questions: () => import('../../forms/user_defined_questions'),
  passengers: () => import('../../forms/passengers'),
};

const known = new Map<string, CompositeType>();
const arrived = new Set<Load>();

/** Whether the type is a composite one, loaded or not. */
export const isComposite = (type: string): boolean => type in places || known.has(type);

/** The type, once it has been loaded. */
export const compositeType = (type: string): CompositeType | undefined => known.get(type);

export function addCompositeTypes(types: CompositeTypes): void {
  for (const [type, composite] of Object.entries(types)) known.set(type, composite);
}

/** Loads the types that a form's fields have. Gives nothing when there is nothing to wait for. */
export function loadCompositeTypes({ definitions = [] }: FormDefinition): Promise<unknown> | undefined {
  const needed = new Set(definitions.flatMap(({ type }) => places[type] ?? []));
  const missing = [...needed].filter((load) => !arrived.has(load));
  return missing.length > 0 ? Promise.all(missing.map(take)) : undefined;
}

/** Fetches every type while the phone is idle, so that forms open without a network. */
export const loadAllCompositeTypes = (): Promise<unknown> =>
  Promise.allSettled([...new Set(Object.values(places))].map(take));

async function take(load: Load): Promise<void> {
  const { compositeTypes } = await load();
  addCompositeTypes(compositeTypes);
  arrived.add(load);
}
