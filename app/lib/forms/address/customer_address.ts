import { Required, type Validator } from '../validators';
import { AddressParts, type AddressState, INDIA, PINCODE_FORM } from './address_parts';

const PARTS = ['pincode', 'street', 'location', 'door_no', 'block_name', 'city', 'state', 'country'] as const;

export type CustomerAddressState = AddressState<(typeof PARTS)[number]>;

const INDIAN_PINCODE: readonly Validator[] = [Required(), ...PINCODE_FORM];

/** Where a customer is to be found. As long as nobody names a country, that is in India. */
export class Address extends AddressParts<CustomerAddressState> {
  constructor() {
    super(PARTS);
    this.check('pincode', INDIAN_PINCODE);
  }

  override autoSave(part: string, value: unknown): void {
    if (part === 'country') this.check('pincode', value === INDIA ? INDIAN_PINCODE : []);
    super.autoSave(part, value);
  }
}
