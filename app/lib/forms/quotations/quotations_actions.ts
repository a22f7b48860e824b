import type { Constructor } from '../../../mixins/deferrable';
import type { EditOptions } from '../../state_machine/form_options';
import type { FormStateMachine } from '../../state_machine/form_state_machine';
import type { CompositeModel } from '../../state_machine/plugins/composite_type';
import { orderFieldsOf, termsOf } from './order_fields';
import type { Id, OrderLineState } from './order_records';
import { summarize } from './order_summary';
import type { Orders } from './orders';
import { serversOf } from './servers_of_order';

const LICENCES = 'quotation_license_order';
const UPGRADATIONS = 'quotation_upgradation_order';

/**
 * Gives the form of a quotation or an order what can be done with its lines. After each edit, whatever it was, the
 * form works out what follows from all answers as they stand.
 */
export function QuotationsActions<Base extends Constructor<FormStateMachine>>(base: Base) {
  abstract class FormWithOrderLines extends base {
    addOrder(orderType: string): void {
      this.change<Orders>(orderType, (orders) => orders.add(termsOf(this)));
    }

    putOrder(orderType: string, lineIndex: number, key: string, value: unknown): void {
      this.change<Orders>(orderType, (orders) => orders.put(lineIndex, key, value));
    }

    deleteOrder(orderType: string, lineIndex: number): void {
      let serverType: Id | null | undefined;
      this.change<Orders>(orderType, (orders) => {
        serverType = orders.getState().items[lineIndex]?.serverTypeId;
        orders.delete(lineIndex);
      });
      if (orderType !== LICENCES && orderType !== UPGRADATIONS) return;
      this.askForServers(({ requiredServerType }) => requiredServerType.some((type) => type === serverType));
    }

    /** Takes up the lines of a saved order, which the form's definition brings. */
    setInstallationValues(): void {
      for (const { object, orders } of orderFieldsOf(this)) orders.putLines(termsOf(this), object.value);
      this.publish();
    }

    override autoSave(fieldId: string, value: unknown, options?: EditOptions): void {
      this.edit(fieldId, () => super.autoSave(fieldId, value, options));
    }

    override change<Model extends CompositeModel>(fieldId: string, change: (field: Model) => void): void {
      this.edit(fieldId, () => super.change(fieldId, change));
    }

    /** The same answers always give the same order. */
    protected override settle(): void {
      const terms = termsOf(this);
      for (const { orders } of orderFieldsOf(this)) orders.follow(terms);
      summarize(this);
    }

    /** Does what an edit of the field asks for besides. */
    protected follow(_fieldId: string): void {}

    private edit(fieldId: string, edit: () => void): void {
      this.atOnce(() => {
        const wasOfOrder = serversOf(this);
        edit();
        if (!this.getField(fieldId)) return;
        const isOfOrder = serversOf(this);
        this.askForServers((licence) => wasOfOrder(licence) && !isOfOrder(licence));
        this.follow(fieldId);
      });
    }

    /** Has licences choose a server again, since theirs has left the order. */
    private askForServers(isLost: (licence: OrderLineState) => boolean): void {
      const licences = orderFieldsOf(this).find(({ object }) => object.id === LICENCES)?.orders;
      for (const [index, licence] of licences?.getState().items.entries() ?? []) {
        if (licence.mappedServer && isLost(licence)) this.putOrder(LICENCES, index, 'mappedServer', null);
      }
    }
  }
  return FormWithOrderLines;
}
