/*
 * Draws the questions about one outlet, step by step: the yes or no first, the number and business
 * name only after a yes, and the contact after either answer. The values come from the model and
 * each change goes back to it as a `modelSave` event. The `data-entry` names match those that
 * `missingIn` returns, so a renamed entry has to change in both places.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { GstInput } from '../../context/events/gst';
import { ReportedBox } from '../../lib/forms/reported_box';
import { ComboFor } from '../../lib/state_machine/views/combo_for';
import { AddValidation } from '../../lib/views/add_validation';
import { contactsOf } from '../models/gstin_form';
import { type GstinOutlet, isGstin } from '../models/gstin_outlet';

/**
 * Takes the name of the input first and returns the handler for its values: `save('gstin_no')`
 * gives a function that sends each new text under "gstin_no".
 */
const save = (input: GstInput) => (value: string) => BUS.trigger(events.gst.modelSave, input, value);

const REQUIRED = '*This is required';
const NO_GSTIN = '*GSTIN shoule be 15 digits & Alphanumeric';

/**
 * The contact comes apart from the outlet because the state holds it as `selectedContact`, not as
 * a part of the outlet.
 */
interface Props {
  outlet: GstinOutlet;
  /** The mobile number that gets the one-time password. */
  contact: string | null;
}

/** What is stated of an outlet: first whether it has a GSTIN, and then all that goes with the answer. */
export function GstinOutletFields({ outlet, contact }: Props) {
  // `hasGstin` has three states: true opens all the fields, false only the contact, and null or
  // undefined neither, with both radio buttons left unticked.
  const { is_gstin: hasGstin, gstin_no: number, business_name: name } = outlet;
  return (
    <>
      <div data-entry="is_gstin">
        <Answer text={'"Yes, I have GSTIN"'} value="1" checked={hasGstin === true} />
        <Answer text={'"No, I\'m an unregistered GSTIN user"'} value="0" checked={hasGstin === false} />
      </div>
      {hasGstin && (
        <>
          <p>Enter your 15 digit GST Identification Number</p>
          <div class="field" data-entry="gstin_no">
            <AddValidation errorMessages={isGstin(number) ? undefined : NO_GSTIN}>
              <ReportedBox label="Enter GSTIN" value={number} maxLength={15} onText={save('gstin_no')} />
            </AddValidation>
          </div>
          <div class="field" data-entry="business_name">
            <AddValidation errorMessages={name ? undefined : REQUIRED}>
              <ReportedBox label="Registered Business Name" value={name} onText={save('business_name')} />
            </AddValidation>
          </div>
        </>
      )}
      {typeof hasGstin === 'boolean' && (
        <div class="field" data-entry="contact">
          <AddValidation errorMessages={contact ? undefined : REQUIRED}>
            <ComboFor
              options={contactsOf(outlet).map(({ contact: id, name }) => ({ id, name }))}
              selectedVal={contact}
              changeHandler={save('contact')}
              placeholder="Select contact for OTP"
            />
          </AddValidation>
        </div>
      )}
    </>
  );
}

/**
 * The shared name "gstin" makes the two radio buttons one group. The value goes out as the text
 * "1" or "0" under the input "radio", while `checked` follows the boolean held by the model.
 */
const Answer = ({ text, value, checked }: { text: string; value: '0' | '1'; checked: boolean }) => (
  <label class="choice whole">
    <input
      type="radio"
      class="tick"
      name="gstin"
      value={value}
      checked={checked}
      onChange={() => save('radio')(value)}
    />
    {text}
  </label>
);
