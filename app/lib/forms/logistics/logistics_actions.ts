import type { Constructor } from '../../../mixins/deferrable';
import type { FormStateMachine } from '../../state_machine/form_state_machine';
import type { Logistics } from './logistics';

const FIELD = 'logistics';

/** Gives the form of a request what can be done with the materials that it asks for. */
export function LogisticsActions<Base extends Constructor<FormStateMachine>>(base: Base) {
  abstract class LogisticsForm extends base {
    addLogistics(): void {
      this.change<Logistics>(FIELD, (materials) => materials.addLogistics());
    }

    updateLogistics(index: number, attribute: string, value: unknown): void {
      this.change<Logistics>(FIELD, (materials) => materials.updateLogistics(index, attribute, value));
    }

    deleteLogistics(index: number): void {
      this.change<Logistics>(FIELD, (materials) => materials.deleteLogistics(index));
    }
  }
  return LogisticsForm;
}
