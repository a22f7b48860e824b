/*
 * Draws a lead's address and sends edits over the bus with the field's id. The country is shown
 * only when the model has that part, as it does for partners abroad. The shared place inputs use
 * general names, which are translated to the lead's own on the way in and out.
 */
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { CompositeField } from '../../state_machine/plugins/composite_type';
import { listAt } from '../../state_machine/views/lib';
import { Section } from '../../state_machine/views/section';
import { isEmpty } from '../../values';
import { EntryField } from '../entry_field';
import { INDIA } from './address_parts';
import { CountrySelect } from './country_select';
import type { LeadAddressState } from './lead_address';
import { PlaceInputs, type PlacePart } from './place_inputs';

const { addrAutoSave, address_pincode_selected } = events.new_lead;

/** The lead's names for the parts of a place. */
const PARTS = { pincode: 'pin_code', location: 'location_name', street: 'addr_street' } as const;

export function LeadAddressEditor({ element, masterStore }: CompositeField<LeadAddressState>) {
  const { id } = element.object;
  const { country, pin_code: pincode, location_name: location, addr_street: street } = element.element;
  const saveCountry = (chosen: string | null) => BUS.trigger(addrAutoSave, id, 'country', chosen);

  // Undefined as long as the master list names no default country, so the effect below waits for
  // it.
  const usualCountry = listAt(masterStore, 'countries.default')[0]?.id;
  // Puts in the usual country once it is known, unless one is already given. It depends on the
  // usual country alone, so clearing the field later doesn't bring it straight back. In a model
  // that doesn't ask for the country, a saved "India" only renews the pincode's rules and isn't
  // stored.
  useLayoutEffect(() => {
    if (usualCountry && isEmpty(country?.value)) saveCountry(usualCountry);
  }, [usualCountry]);

  return (
    <Section tag="Address" isIncomplete={element.element.missing !== undefined}>
      <div class="card-body fields">
        {country && (
          <EntryField entry={country}>
            {(notes) => (
              <CountrySelect
                {...notes}
                country={country.value}
                masterStore={masterStore}
                onChoose={saveCountry}
              />
            )}
          </EntryField>
        )}
        <PlaceInputs
          place={{ pincode, location, street }}
          pincodeError={pincode.messages.join(',')}
          isNumeric={!country || country.value === INDIA}
          onPincode={(text) => BUS.trigger(address_pincode_selected, id, text)}
          save={(part: PlacePart, value) => BUS.trigger(addrAutoSave, id, PARTS[part], value)}
        />
      </div>
    </Section>
  );
}
