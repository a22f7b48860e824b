/*
 * Shows the order number as the model keeps it and sends each input to the model, which cleans the
 * text and hands it back as the new value. The parent decides when the box is fixed and may move
 * the focus to it.
 */
import { X } from 'lucide-preact';
import type { RefObject } from 'preact';
import { useId } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { Box } from '../../lib/state_machine/views/field';
import { AddValidation } from '../../lib/views/add_validation';
import { ORDER_NUMBER_LENGTH } from '../models/alliance_partner';

const { modelSave, reset } = events.alliancePartner;

interface Props {
  number: string;
  /**
   * True at exactly 19 letters and digits; it doesn't say that the number exists.
   */
  isValid: boolean;
  /** An order for it is on its way. */
  isFixed: boolean;
  /**
   * Made by the parent, which focuses the box when the customer has gone.
   */
  input: RefObject<HTMLInputElement | null>;
}

/** The box for the order number. It shows capitals, whatever is typed, and loses all that isn't a letter or digit. */
export function OrderNumber({ number, isValid, isFixed, input }: Props) {
  const errorId = useId();
  // Clears the customer along with the number. The model ignores it while an order runs.
  const clear = (
    <button type="button" class="box-icon" aria-label="Reset" onClick={() => BUS.trigger(reset)}>
      <X />
    </button>
  );
  // An incomplete number gets the error text and a count, so "Ab123" shows "5 of 19". An empty box
  // has no count. The input refers to the error by its id only while the number is invalid.
  return (
    <div class="field">
      <AddValidation errorMessages={isValid ? undefined : '*Enter valid order no.'} id={errorId}>
        <Box label="Order number" floating icon={clear}>
          <input
            ref={input}
            class="input order-number"
            placeholder="Order number"
            aria-label="Order number"
            aria-describedby={isValid ? undefined : errorId}
            readOnly={isFixed}
            autoComplete="off"
            autoCapitalize="none"
            spellcheck={false}
            value={number}
            onInput={({ currentTarget }) => BUS.trigger(modelSave, 'order_no', currentTarget.value)}
          />
        </Box>
        {number && !isValid && (
          <span class="order-number-length">{`${number.length} of ${ORDER_NUMBER_LENGTH}`}</span>
        )}
      </AddValidation>
    </div>
  );
}
