/*
 * Draws a box for the pincode and two lookups, for a location and a street. The values come in
 * through `place` and leave through `save`, one part at a time, so nothing is kept here. The parts
 * hang on one another: a search for a location takes the pincode along, a search for a street
 * takes both, and a change higher up empties what is below it.
 */
import { useId } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { PlainFieldState } from '../../state_machine/types';
import { LookupSelect } from '../../state_machine/views/lookup_select';
import { fieldText } from '../../state_machine/views/typed_input';
import { AddValidation } from '../../views/add_validation';
import { classes } from '../../views/classes';
import { ReportedBox } from '../reported_box';

export type PlacePart = 'pincode' | 'location' | 'street';

interface Props {
  place: Readonly<Record<PlacePart, PlainFieldState>>;
  /** What is wrong with the pincode, in one line. */
  pincodeError: string;
  /** Pincodes are numbers in the country. */
  isNumeric: boolean;
  /** Hears of each new pincode before it is saved. */
  onPincode: (pincode: string) => void;
  save: (part: PlacePart, value: string | null) => void;
}

const { searchLocation, searchStreet } = events.new_lead.address;

/** A pincode, and the places under it that the server knows. Others can be typed in. */
export function PlaceInputs({ place, pincodeError, isNumeric, onPincode, save }: Props) {
  const errorId = useId();
  // An empty text becomes null, which is also what the searches then get for the pincode.
  const pincode = fieldText(place.pincode.value) || null;
  // With the box empty an error is still shown, but it does not mark the box as invalid.
  const isRefused = Boolean(pincodeError && pincode);
  const location = fieldText(place.location.value) || null;

  const savePincode = (text: string) => {
    // Has to come before the saves, so that the listener hears of the new pincode while the old
    // one still stands.
    onPincode(text);
    save('pincode', text);
    save('location', null);
    save('street', null);
  };
  const saveLocation = (chosen: string | null) => {
    save('location', chosen);
    // A street belongs to its location, so it goes as well when the location is emptied.
    save('street', null);
  };
  return (
    <>
      <div class={classes('field', isRefused && 'invalid')} data-entry={place.pincode.name}>
        <ReportedBox
          label="Pincode"
          value={pincode}
          inputMode={isNumeric ? 'numeric' : undefined}
          aria-invalid={isRefused || undefined}
          aria-describedby={pincodeError ? errorId : undefined}
          onText={savePincode}
        />
        <AddValidation errorMessages={pincodeError} id={errorId} isNews={isRefused} />
      </div>
      <div class="field">
        <LookupSelect
          label="Location"
          value={location}
          lookUp={(text, answer) => BUS.trigger(searchLocation, text, pincode, answer)}
          onChoose={saveLocation}
          freeText
        />
      </div>
      <div class="field">
        <LookupSelect
          label="Street"
          value={fieldText(place.street.value) || null}
          lookUp={(text, answer) => BUS.trigger(searchStreet, text, pincode, location, answer)}
          onChoose={(chosen) => save('street', chosen)}
          freeText
        />
      </div>
    </>
  );
}
