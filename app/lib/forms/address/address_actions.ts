import type { Constructor } from '../../../mixins/deferrable';
import type { FormStateMachine } from '../../state_machine/form_state_machine';
import type { Address } from './customer_address';
import type { AddressSelect } from './lead_address';

type AddressRecord = Readonly<Record<string, unknown>>;

/** Gives a form what can be done with its field for a customer's address. */
export function CustomerAddressActions<Base extends Constructor<FormStateMachine>>(base: Base) {
  abstract class CustomerAddressForm extends base {
    getCustomerAddress(fieldId: string): Address | null {
      return this.getElement(fieldId) as Address | null;
    }

    updateAddress(fieldId: string, part: string, value: unknown): void {
      this.change<Address>(fieldId, (address) => address.autoSave(part, value));
    }
  }
  return CustomerAddressForm;
}

/** Gives a lead's form what can be done with its field for the address. */
export function AddressSelectActions<Base extends Constructor<FormStateMachine>>(base: Base) {
  abstract class LeadAddressForm extends base {
    updateLeadAddress(fieldId: string, part: string, value: unknown): void {
      this.change<AddressSelect>(fieldId, (address) => address.autoSave(part, value));
    }

    /** Puts in an address, or else the one that the form came with. */
    putLeadAddress(fieldId: string, address?: AddressRecord): void {
      const given = address ?? this.getField(fieldId)?.object.value;
      for (const [part, value] of Object.entries(given ?? {})) this.updateLeadAddress(fieldId, part, value);
    }
  }
  return LeadAddressForm;
}
