import type { Constructor } from '../../../mixins/deferrable';
import type { FormStateMachine } from '../../state_machine/form_state_machine';
import { OrderAmountActions } from './order_amount_actions';
import { OrderLinesActions } from './order_lines_actions';

/** Gives the form of a quotation or an order all that can be done with its lines. */
export const QuotationsActions = <Base extends Constructor<FormStateMachine>>(base: Base) =>
  OrderAmountActions(OrderLinesActions(base));
