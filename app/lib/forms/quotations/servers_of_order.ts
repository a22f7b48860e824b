import type { EditableForm } from '../../state_machine/editable_form';
import { recordsIn } from '../../values';
import { Mapper } from './mapper';
import { orderFieldsOf } from './order_fields';
import { type InstallationDetail, type OrderLineState, type OrderType, THIS_ORDER } from './order_records';
import type { Orders } from './orders';

const LICENCES = 'quotation_license_order';

/** Tells of a licence whether it is for a server that comes with the order itself, as the order is at this moment. */
export function serversOf(form: EditableForm): (licence: OrderLineState) => boolean {
  const shown = orderFieldsOf(form).filter(({ isShown }) => isShown);
  const linesOf = (type: OrderType) =>
    shown.find(({ object }) => object.id === type)?.orders.getState().items ?? [];
  const installations = recordsIn<InstallationDetail>(form.getState().local.up_installation_details);
  const mapper = new Mapper([], installations, linesOf(LICENCES), linesOf('quotation_upgradation_order'));
  const numbers = ['quotation_no', 'order_no'].map((fieldId) => form.getField(fieldId)?.object.value);
  return ({ mappedServer, requiredServerType: types }) => {
    if ([THIS_ORDER, ...numbers].includes(mappedServer))
      return mapper.currentInstallationMapper(types) !== undefined;
    return mapper.upgradationMapper(types).some(({ install_id }) => install_id === mappedServer);
  };
}

/** Has licences choose a server again, since theirs has left the order. */
export function askForServers(form: EditableForm, isLost: (licence: OrderLineState) => boolean): void {
  const licences = orderFieldsOf(form).find(({ object }) => object.id === LICENCES)?.orders;
  for (const [index, licence] of licences?.getState().items.entries() ?? []) {
    if (!licence.mappedServer || !isLost(licence)) continue;
    form.change<Orders>(LICENCES, (orders) => orders.put(index, 'mappedServer', null));
  }
}
