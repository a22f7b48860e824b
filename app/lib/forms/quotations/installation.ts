/*
 * Adds to an order line the server that a licence is for. Outside it is the list ref_server,
 * inside it is the single value mappedServer, and setValue and getData convert between the two.
 */
import { isEmpty } from '../../values';
import { type LineProblem, missing, SERVERS } from './line_problems';
import { Order } from './order';
import type { OrderLineValue } from './order_records';
import type { UncheckedLineState } from './order_state';

/** A line that sells a licence, which may have to belong to a server. */
export class Installation extends Order {
  override setValue(line: Partial<OrderLineValue>): void {
    super.setValue(line);
    this.keep({ mappedServer: line.ref_server?.[0] });
  }

  override getData(): OrderLineValue {
    // Gives a list of one or none: 12 becomes [12], while null, undefined and '' become [].
    const servers = [this.values.mappedServer ?? ''].filter((server) => server !== '');
    return { ...super.getData(), hours: undefined, ref_server: servers };
  }

  protected override missingFrom(state: UncheckedLineState): LineProblem[] {
    // A product that names no server types is complete without a server.
    const lacksServer = state.requiredServerType.length > 0 && isEmpty(state.mappedServer);
    return [...super.missingFrom(state), ...(lacksServer ? [missing(SERVERS, 'Server')] : [])];
  }
}
