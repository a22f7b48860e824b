/*
 * Shows the lines of one kind in an order, either as cards with a button that adds another or as
 * the single line that is opened. The lines come from the form's state and the opened one is kept
 * here as an index, so adding sends an event on the bus and the new line arrives with later props.
 * Closing notes the index, so that focus can return to where the user was.
 */
import { useLayoutEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { useCloseOnBack } from '../../back_button';
import type { CompositeField } from '../../state_machine/plugins/composite_type';
import { Section } from '../../state_machine/views/section';
import { classes } from '../../views/classes';
import { AddButton } from '../add_button';
import { Card } from './card';
import { OpenLine } from './open_line';
import { LINE_NAMES, type OrderLineEvents, type OrdersState, type OrderType } from './order_records';
import './order_lines.css';

type Props = CompositeField<OrdersState>;

/** What an order sells of one kind. */
export function QuotationOrders(props: Props) {
  const { tag, label = '' } = props.element.object;
  if (tag) {
    return (
      <div class="fields">
        {label !== tag && <p class="caption">{label}</p>}
        <Lines {...props} />
      </div>
    );
  }
  return (
    <Section tag={label} isIncomplete={props.element.element.missing !== undefined}>
      <div class="card-body fields">
        <Lines {...props} />
      </div>
    </Section>
  );
}

/** A card for each line, or the one line that the user has opened. */
function Lines(props: Props) {
  const { object, element } = props.element;
  const type = object.type as OrderType;
  const { addOrder } = props.eventRoot as OrderLineEvents;
  const isReadOnly = object.disabled || !addOrder;

  const [opened, open] = useState<number>();
  const lastOpened = useRef<number>(undefined);
  // A line that is added can be opened before it is there.
  const line = opened === undefined || isReadOnly ? undefined : element.items[opened];
  const close = () => {
    lastOpened.current = opened;
    open(undefined);
  };
  useCloseOnBack(line !== undefined, close);
  const addButton = useRef<HTMLButtonElement>(null);
  // Deletion and closing may arrive in different renders, so both are dependencies. Deleting index
  // 2 of three leaves a length of 2, which equals lastOpened.
  useLayoutEffect(() => {
    // The last line was deleted, so there is no card to come back to.
    if (lastOpened.current === element.items.length) addButton.current?.focus();
  }, [line === undefined, element.items.length]);
  // The return has to stay below the hooks, which must run in the same order in every render.
  if (line && opened !== undefined) return <OpenLine {...props} line={line} index={opened} close={close} />;

  const add = () => {
    open(element.items.length);
    if (addOrder) BUS.trigger(addOrder, type);
  };
  return (
    <div class={classes('fields', object.disabled && 'disabled')}>
      {element.items.map((line, index) => (
        <Card
          key={index}
          index={index}
          line={line}
          disabled={isReadOnly}
          open={() => open(index)}
          wasOpen={index === lastOpened.current}
        />
      ))}
      {!isReadOnly && (
        <AddButton button={addButton} missing={element.missing} onAdd={add}>
          Add {LINE_NAMES[type]}
        </AddButton>
      )}
    </div>
  );
}
