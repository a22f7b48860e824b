/*
 * Draws an order line as a button that opens it for editing. A line without a product has its
 * problems as the title; one with a product shows them at the bottom, so they appear once either
 * way. An amount or a quantity that is empty is left out, while the discount is always shown.
 */
import { CircleAlert } from 'lucide-preact';
import { useLayoutEffect, useRef } from 'preact/hooks';
import { isEmpty } from '../../values';
import { classes } from '../../views/classes';
import { wholeAmount } from './line_texts';
import type { OrderLineState } from './order_records';

interface Props {
  index: number;
  line: OrderLineState;
  disabled: boolean;
  open: () => void;
  /** The user comes back from this line. */
  wasOpen: boolean;
}

/** A line of an order in short. */
export function Card({ index, line, disabled, open, wasOpen }: Props) {
  const { productName, netAmount, discountValue, quantity, problems, missing } = line;
  const problem = problems.join('. ');
  const button = useRef<HTMLButtonElement>(null);
  // Returns the focus to the card that the user came from. The empty list of dependencies limits
  // this to the first drawing, so later changes to the line don't pull the focus back.
  useLayoutEffect(() => {
    if (wasOpen) button.current?.focus();
  }, []);
  return (
    <button
      ref={button}
      type="button"
      data-entry={index}
      class={classes('order-line', missing && 'invalid')}
      disabled={disabled}
      onClick={open}
    >
      <span class="row-split">
        <span class="row-title">{productName ?? problem}</span>
        {missing && <CircleAlert role="img" aria-label="Not complete" />}
      </span>
      <span class="order-line-sums">
        {!isEmpty(netAmount.value) && <span>{wholeAmount(line, netAmount.value)}</span>}
        <span>Discount {wholeAmount(line, discountValue)}</span>
        {!isEmpty(quantity.value) && <span>Qty {String(quantity.value)}</span>}
      </span>
      {productName && missing && <span class="order-line-problem">{problem}</span>}
    </button>
  );
}
