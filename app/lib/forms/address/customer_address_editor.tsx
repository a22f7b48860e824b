/*
 * Draws a customer's address and sends each edit over the bus instead of changing the model
 * itself. Place, written parts and country go out through one event, with the field's id and the
 * name of the part. A pincode reported through onPincode takes an event of its own.
 */
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { CompositeField } from '../../state_machine/plugins/composite_type';
import { Section } from '../../state_machine/views/section';
import { ReportedBox } from '../reported_box';
import { INDIA } from './address_parts';
import { CountrySelect } from './country_select';
import type { CustomerAddressState } from './customer_address';
import { PlaceInputs } from './place_inputs';

const { address_auto_save, address_pincode_selected } = events.customers.edit;

/**
 * The parts that are plain text boxes, in the order shown. The exact names are kept as types, so
 * each one can be looked up in the address.
 */
const WRITTEN_PARTS = [
  ['door_no', 'Door Number'],
  ['block_name', 'Block Name'],
  ['city', 'City'],
  ['state', 'State'],
] as const;

export function CustomerAddressEditor({ element, masterStore }: CompositeField<CustomerAddressState>) {
  const address = element.element;
  // The part must bear the model's own name, since autoSave finds the value by it and ignores
  // unknown names.
  const save = (part: keyof CustomerAddressState, value: string | null) =>
    BUS.trigger(address_auto_save, element.object.id, part, value);
  return (
    <Section tag="Address" isIncomplete={address.missing !== undefined}>
      <div class="card-body fields">
        <PlaceInputs
          place={address}
          pincodeError={address.pincode.messages.join('. ')}
          isNumeric={address.country.value === INDIA}
          onPincode={(pincode) => BUS.trigger(address_pincode_selected, pincode)}
          save={save}
        />
        {WRITTEN_PARTS.map(([part, label]) => (
          <ReportedBox
            key={part}
            label={label}
            value={address[part].value}
            onText={(text) => save(part, text)}
          />
        ))}
        <div class="field">
          <CountrySelect
            country={address.country.value}
            masterStore={masterStore}
            onChoose={(country) => save('country', country)}
          />
        </div>
      </div>
    </Section>
  );
}
