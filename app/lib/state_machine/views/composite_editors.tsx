import type { ComponentType, VNode } from 'preact';
import type { FormElement, WidgetProps } from '../types';

/** What a form knows when it draws a composite field. */
export interface CompositeField extends Omit<WidgetProps, 'element'> {
  element: FormElement<never>;
  /** The route's values for the page that shows the form. */
  routingOpts: RoutingOptions;
}

export interface RoutingOptions {
  readonly page?: string;
  readonly action?: string;
  readonly subAction?: string;
  readonly [other: string]: unknown;
}

/**
 * The editor of each composite type. Each takes inputs of its own, which its entry picks from the form's; the
 * form draws nothing in place of an editor that isn't there yet.
 */
const editors: Readonly<Record<string, (field: CompositeField) => VNode | null>> = {
  customer_contacts: editor(undefined, ({ element, masterStore, routingOpts, local }) => ({
    id: element.object.id,
    element,
    masterStore,
    routingOpts,
    local,
  })),
  lead_contacts: editor(undefined, withMasters),
  customer_images: editor(undefined, ({ element, eventRoot }) => ({
    label: element.object.label,
    customerImages: picturesOf(element),
    addCustomerImage: eventRoot.addCustomerImage,
    removeCustomerImage: eventRoot.removeCustomerImage,
  })),
  customer_address: editor(undefined, withMasters),
  address_select: editor(undefined, ({ element }) => ({ id: element.object.id, element })),
  user_defined_questions: editor(undefined, withMasters),
  activity_date: editor(undefined, ({ element, dataChangeHandler }) => ({ element, dataChangeHandler })),
  quotation_license_order: editor(undefined, orderLines),
  quotation_service_order: editor(undefined, orderLines),
  quotation_upgradation_order: editor(undefined, orderLines),
  quotation_asa_order: editor(undefined, orderLines),
  quotation_subscription_order: editor(undefined, orderLines),
  logistics: editor(undefined, withLocalLists),
  order_split_product: editor(undefined, withLocalLists),
  passengers: editor(undefined, withLocalLists),
};

/** Draws a composite type's editor; gives nothing for any other type. */
export const compositeEditor = (type: string) => editors[type];

function editor<Inputs extends object>(
  Editor: ComponentType<Inputs> | undefined,
  inputs: (field: CompositeField) => Inputs,
) {
  return (field: CompositeField) => (Editor ? <Editor {...inputs(field)} /> : null);
}

function withMasters({ element, masterStore }: CompositeField) {
  return { id: element.object.id, element, masterStore };
}

function withLocalLists({ element, local }: CompositeField) {
  return { element, localStore: local };
}

function orderLines({ element, local, eventRoot, allElements = [], routingOpts }: CompositeField) {
  const isPartnerOrder = routingOpts.page === 'partners';
  const numberField = isPartnerOrder ? 'order_no' : 'quotation_no';
  return {
    element,
    localStore: local,
    orderType: element.object.type,
    eventRoot,
    allElements,
    isPartnerOrder,
    quotationNo: allElements.find(({ object }) => object.id === numberField)?.object.value ?? null,
  };
}

function picturesOf({ element }: FormElement<{ imageSources?: readonly string[] }>) {
  return element.imageSources ?? [];
}
