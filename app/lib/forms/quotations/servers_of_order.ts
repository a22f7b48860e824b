import type { EditableForm } from '../../state_machine/editable_form';
import { recordsIn } from '../../values';
import { Mapper } from './mapper';
import { orderFieldsOf } from './order_fields';
import { type InstallationDetail, type OrderLineState, type OrderType, THIS_ORDER } from './order_records';

/** Tells of a licence whether it is for a server that comes with the order itself, as the order is at this moment. */
export function serversOf(form: EditableForm): (licence: OrderLineState) => boolean {
  const shown = orderFieldsOf(form).filter(({ isShown }) => isShown);
  const linesOf = (type: OrderType) =>
    shown.find(({ object }) => object.id === type)?.orders.getState().items ?? [];
  const installations = recordsIn<InstallationDetail>(form.getState().local.up_installation_details);
  const mapper = new Mapper(
    [],
    installations,
    linesOf('quotation_license_order'),
    linesOf('quotation_upgradation_order'),
  );
  const numbers = ['quotation_no', 'order_no'].map((fieldId) => form.getField(fieldId)?.object.value);
  return ({ mappedServer, requiredServerType: types }) => {
    if ([THIS_ORDER, ...numbers].includes(mappedServer))
      return mapper.currentInstallationMapper(types) !== undefined;
    return mapper.upgradationMapper(types).some(({ install_id }) => install_id === mappedServer);
  };
}
