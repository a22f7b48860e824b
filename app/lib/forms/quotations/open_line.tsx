/*
 * Connects the form of one opened line with the rest of the order. It gathers the products, hours
 * and servers to choose from out of the local records and the other fields, and sends each change
 * as an event that names the line by type and index. The line itself isn't changed here; new
 * values come back through the props.
 */
import { BUS } from '../../../context/bus';
import type { CompositeField } from '../../state_machine/plugins/composite_type';
import type { FormElement } from '../../state_machine/types';
import { recordsIn } from '../../values';
import type { NamedRecord } from '../record_select';
import { Form } from './form';
import { InstallationClientServerMapping } from './installation_client_server_mapping';
import { Mapper } from './mapper';
import {
  type Id,
  type InstallationDetail,
  LINE_NAMES,
  type OrderLineEvents,
  type OrderLineKey,
  type OrderLineState,
  type OrdersState,
  type OrderType,
  PRODUCT_LISTS,
  type ServerDetail,
} from './order_records';
import { UpgradationMapping } from './upgradation_mapping';

interface Props extends CompositeField<OrdersState> {
  line: OrderLineState;
  index: number;
  close: () => void;
}

/** Gives a line's form what can be chosen there, and tells the order's feature what was. */
export function OpenLine(props: Props) {
  const { line, index, close, element, allElements = [], local, eventRoot, routingOpts } = props;
  const { items } = element.element;
  const type = element.object.type as OrderType;
  const { putOrder, deleteOrder } = eventRoot as OrderLineEvents;
  const put = (key: OrderLineKey, value: unknown) => {
    if (putOrder) BUS.trigger(putOrder, type, index, key, value);
  };
  // The event carries the index, which may belong to another line once this one is gone, so the
  // line is closed as well.
  const remove = () => {
    if (deleteOrder) BUS.trigger(deleteOrder, type, index);
    close();
  };

  const isPartnerOrder = routingOpts.page === 'partners';
  // A product can be on one line only. The line's own product stays in the list: with products 1
  // and 2 on two lines, the first can choose anything but 2.
  const soldElsewhere = items.filter((other) => other !== line).map(({ product }) => product.value);
  const products = recordsIn<NamedRecord>(local[PRODUCT_LISTS[type]]);
  const mapping = { line, put, mapper: mapperFor(items, allElements, local) };
  return (
    <Form
      index={index}
      name={LINE_NAMES[type]}
      line={line}
      products={products.filter(({ id }) => !soldElsewhere.includes(id))}
      hours={recordsIn<NamedRecord>(local.coupon_hours_list)}
      isPriceFixed={isPartnerOrder}
      put={put}
      close={close}
      remove={remove}
    >
      {type === 'quotation_license_order' && (
        <InstallationClientServerMapping
          {...mapping}
          orderNumber={numberIn(allElements, isPartnerOrder ? 'order_no' : 'quotation_no')}
        />
      )}
      {type !== 'quotation_license_order' && type !== 'quotation_service_order' && (
        <UpgradationMapping {...mapping} />
      )}
    </Form>
  );
}

type Fields = readonly FormElement<unknown>[];

/**
 * Null stands both for a field that isn't in the form and for one without a value; the choice of
 * servers then uses THIS_ORDER as the id.
 */
const numberIn = (fields: Fields, fieldId: string): Id | null =>
  (fields.find(({ object }) => object.id === fieldId)?.object.value as Id | undefined) ?? null;

/**
 * The lines are those of the field being edited, so they are the order's licences only when a
 * licence is open. That is when InstallationClientServerMapping looks among them for a server.
 * Upgradations are a field of their own and are looked up in the form.
 */
function mapperFor(lines: readonly OrderLineState[], fields: Fields, local: Props['local']): Mapper {
  const upgradations = fields.find(({ object }) => object.id === 'quotation_upgradation_order');
  return new Mapper(
    recordsIn<ServerDetail>(local.installation_details),
    recordsIn<InstallationDetail>(local.up_installation_details),
    lines,
    recordsIn<OrderLineState>((upgradations?.element as OrdersState | undefined)?.items),
  );
}
