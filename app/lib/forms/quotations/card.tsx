import { CircleAlert } from 'lucide-preact';
import { useLayoutEffect, useRef } from 'preact/hooks';
import { isEmpty } from '../../values';
import { classes } from '../../views/classes';
import { wholeAmount } from './line_texts';
import type { OrderLineState } from './order_records';

interface Props {
  line: OrderLineState;
  disabled: boolean;
  open: () => void;
  /** The user comes back from this line. */
  wasOpen: boolean;
}

/** A line of an order in short. */
export function Card({ line, disabled, open, wasOpen }: Props) {
  const { productName, netAmount, discountValue, quantity, problems, valid } = line;
  const problem = problems.join('. ');
  const button = useRef<HTMLButtonElement>(null);
  useLayoutEffect(() => {
    if (wasOpen) button.current?.focus();
  }, []);
  return (
    <button
      ref={button}
      type="button"
      class={classes('order-line', !valid && 'invalid')}
      disabled={disabled}
      onClick={open}
    >
      <span class="row-split">
        <span class="row-title">{productName ?? problem}</span>
        {!valid && <CircleAlert role="img" aria-label="Not complete" />}
      </span>
      <span class="order-line-sums">
        {!isEmpty(netAmount.value) && <span>{wholeAmount(line, netAmount.value)}</span>}
        <span>Discount {wholeAmount(line, discountValue)}</span>
        {!isEmpty(quantity.value) && <span>Qty {String(quantity.value)}</span>}
      </span>
      {productName && !valid && <span class="order-line-problem">{problem}</span>}
    </button>
  );
}
