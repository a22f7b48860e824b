/*
 * Draws a panel for each product line and works out which products each may still choose. The
 * model's state gives the lines and the form's local records give the products; edits go back over
 * the bus.
 */
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { CompositeField } from '../../state_machine/plugins/composite_type';
import { AddLine } from '../add_line';
import { ProductPanel } from './product_panel';
import type { Products } from './products';
import { splitProductsIn } from './split_product';

/** The products that are split, a panel for each. A product stands on one line only. */
export function OrderSplitsEditor({ element, local }: CompositeField<ReturnType<Products['getState']>>) {
  const { items } = element.element;
  const products = splitProductsIn(local);
  // Lined up with items by index. With products 1, 2 and 3 and the choices 1 and none, the first
  // line is offered all three and the second only 2 and 3.
  const chosen = items.map(({ entries }) => entries.productId.value);
  return (
    <>
      {items.map((line, index) => (
        <ProductPanel
          key={index}
          index={index}
          line={line}
          isLast={index === items.length - 1}
          product={products.find(({ id }) => id === chosen[index])}
          offered={products.filter(({ id }) => id === chosen[index] || !chosen.includes(id))}
        />
      ))}
      <AddLine lines={items.length} onAdd={() => BUS.trigger(events.orderSplits.addOrder)}>
        ADD PRODUCT
      </AddLine>
    </>
  );
}
