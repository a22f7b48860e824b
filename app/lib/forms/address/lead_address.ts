import type { PlainFieldState } from '../../state_machine/types';
import { deviceStorage, readFlag } from '../../storage';
import { Required, type Validator } from '../validators';
import { AddressParts, type AddressState, INDIA, PINCODE_FORM } from './address_parts';

const PARTS = ['pin_code', 'addr_street', 'location_name'] as const;

export type LeadAddressState = AddressState<(typeof PARTS)[number]> & {
  /** Only partners abroad are asked for it. */
  readonly country?: PlainFieldState;
};

/** Where a new lead is to be found. */
export class AddressSelect extends AddressParts<LeadAddressState> {
  private readonly isOfPartnerAbroad: boolean;

  constructor(given?: unknown) {
    const isOfPartnerAbroad = deviceStorage.getItem('logged_in_user') === 'intl_partner';
    super(isOfPartnerAbroad ? ['country', ...PARTS] : PARTS);
    this.isOfPartnerAbroad = isOfPartnerAbroad;
    if (isOfPartnerAbroad) this.check('country', [Required()]);
    else this.check('pin_code', indianPincode());
    this.putDraft(given);
  }

  /** Whoever isn't asked for the country is still in the usual one, and its rule may have changed by now. */
  override autoSave(part: string, value: unknown): void {
    if (part === 'country' && value === INDIA) this.check('pin_code', indianPincode());
    else if (part === 'country' && this.isOfPartnerAbroad) this.check('pin_code', []);
    if (part !== 'country' || this.isOfPartnerAbroad) super.autoSave(part, value);
  }
}

/** Whether a pincode has to be given is the server's choice. */
const indianPincode = (): readonly Validator[] =>
  readFlag(deviceStorage, 'pincode_mandatory') ? [...PINCODE_FORM, Required()] : PINCODE_FORM;
