import { Check, Trash2 } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useLayoutEffect, useRef } from 'preact/hooks';
import { isEmpty } from '../../values';
import { isSameId } from '../choices';
import { NumberEntry } from '../number_entry';
import { type NamedRecord, RecordSelect } from '../record_select';
import { couponTip, taxText } from './line_texts';
import type { OrderLineKey, OrderLineState } from './order_records';

interface Props {
  index: number;
  /** What the line sells, such as "service". */
  name: string;
  line: OrderLineState;
  products: readonly NamedRecord[];
  /** The numbers of hours in which services are sold. */
  hours: readonly NamedRecord[];
  /** The prices are given. */
  isPriceFixed: boolean;
  put: (key: OrderLineKey, value: unknown) => void;
  close: () => void;
  remove: () => void;
  /** Where the line belongs. */
  children: ComponentChildren;
}

/** One line of an order, all of which can be changed. What is put in counts at once. */
export function Form(props: Props) {
  const { index, name, line, products, hours, isPriceFixed, put, close, remove, children } = props;
  // The cards that were tapped may have reached further down than what takes their place.
  const form = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => form.current?.focus(), []);

  const hasHours = line.hoursSelectionRequired || !isEmpty(line.hours.value);
  const chosenHours = hours.find(({ id }) => isSameId(id, line.hours.value));
  const tip = couponTip(line);
  return (
    <div ref={form} class="fields" tabIndex={-1} data-entry={index} data-alone>
      <RecordSelect
        label="Product"
        records={products}
        choice={line.product}
        chosenName={line.productName}
        onChoose={(id) => put('productId', id)}
      />
      <div>
        <div class="side-by-side">
          <NumberEntry
            label="Quantity"
            entry={line.quantity}
            fixed={line.quantityNonEditable}
            onText={(text) => put('quantity', text)}
          />
          {hasHours && (
            <RecordSelect
              label="Hours"
              records={hours}
              choice={line.hours}
              chosenName={chosenHours?.name ?? String(line.hours.value)}
              onChoose={(id) => put('hours', id)}
            />
          )}
        </div>
        {tip && <p class="tip">{tip}</p>}
      </div>
      <div class="side-by-side">
        <NumberEntry
          label="Selling price"
          entry={line.sellingPrice}
          fixed={isPriceFixed}
          onText={(text) => put('sellingPrice', text)}
        />
        <NumberEntry
          label="Net Amount"
          entry={line.netAmount}
          fixed={isPriceFixed}
          onText={(text) => put('netAmount', text)}
        />
      </div>
      {children}
      {!isEmpty(line.product.value) && <Summary line={line} />}
      <div class="line-buttons">
        <button type="button" class="button quiet danger" onClick={remove}>
          <Trash2 />
          Delete
        </button>
        {/* It keeps what is in the line; the one in the bar saves the whole form. Both are read out as "Save". */}
        <button type="button" class="button quiet" onClick={close}>
          <Check />
          <span>
            Save <span aria-hidden="true">{name}</span>
          </span>
        </button>
      </div>
    </div>
  );
}

const Summary = ({ line }: { line: OrderLineState }) => (
  <dl class="sums">
    <div class="sum">
      <dt>List Price:</dt>
      <dd>{line.listPrice}</dd>
    </div>
    <div class="sum">
      <dt>Discounts:</dt>
      <dd>{`${line.discountValue} (${line.discountPercent}%)`}</dd>
    </div>
    <div class="sum">
      <dt>Tax:</dt>
      <dd>{taxText(line)}</dd>
    </div>
  </dl>
);
