/*
 * Hands each edit of a line to the Orders element of the field that orderType names, inside the
 * inherited change. A new line starts from the form's present currency and tax mode. A deletion
 * among licences or upgradations also has askForServers take up the licences whose required types
 * include that of the deleted line.
 */
import { FormStateMachine } from '../../state_machine/form_state_machine';
import { termsOf } from './order_fields';
import type { Id } from './order_records';
import type { Orders } from './orders';
import { askForServers } from './servers_of_order';

const WITH_SERVERS = ['quotation_license_order', 'quotation_upgradation_order'];

/** The form of a quotation or an order, with what can be done with its lines. */
export class OrderForm<Subject = unknown> extends FormStateMachine<Subject> {
  addOrder(orderType: string): void {
    this.change<Orders>(orderType, (orders) => orders.add(termsOf(this)));
  }

  putOrder(orderType: string, lineIndex: number, key: string, value: unknown): void {
    this.change<Orders>(orderType, (orders) => orders.put(lineIndex, key, value));
  }

  deleteOrder(orderType: string, lineIndex: number): void {
    // Has to be read before the deletion, after which the index stands for the next line or for
    // none.
    let serverType: Id | null | undefined;
    this.change<Orders>(orderType, (orders) => {
      serverType = orders.getState().items[lineIndex]?.serverTypeId;
      orders.delete(lineIndex);
    });
    if (!WITH_SERVERS.includes(orderType)) return;
    askForServers(this, ({ requiredServerType }) => requiredServerType.some((type) => type === serverType));
  }
}
