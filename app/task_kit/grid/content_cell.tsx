/*
 * Draws what a row shows in one column, going by the field's type: a tick, a formatted date, plain
 * text, a button or nothing. Text and dates are looked up in the row through `cellValue`, which
 * follows dotted keys and joins lists. Buttons read no value; they ask the field's predicate about
 * the whole row and send that row over the bus.
 */
import { BUS } from '../../context/bus';
import { listAt } from '../../lib/state_machine/views/lib';
import { classes } from '../../lib/views/classes';
import type { GridDates, GridField, GridRow } from './grid_field';
import { SelectorTick } from './selector_tick';

interface Props {
  field: GridField;
  row: GridRow;
  appDefaults: GridDates;
}

/** A row's value in one column. */
export function ContentCell({ field, row, appDefaults }: Props) {
  switch (field.type) {
    case 'selector':
      return <SelectorTick label={field.label} />;
    case 'datetime':
      return <span class="grid-text">{appDefaults.gridDate(cellValue(row, field.data_key))}</span>;
    case 'anchor':
    case 'date':
    case 'multiselect':
    case 'multiselect-async':
      return <span class="grid-text">{String(cellValue(row, field.data_key) ?? '')}</span>;
    case 'boolean':
      return field.render === 'button' ? <ButtonCell field={field} row={row} /> : null;
    case 'button':
      return <ButtonCell field={field} row={row} />;
    default:
      return null;
  }
}

/**
 * A key such as "products[*].name" is split into the list's path "products" and the property
 * "name", giving "Accounts, Stock". An entry without the property leaves an empty place between
 * the commas.
 */
function cellValue(row: GridRow, key: string): unknown {
  const [path = '', property] = key.split('[*].');
  if (property === undefined) return valueAt(row, path);
  return listAt(row, path)
    .map((entry) => valueAt(entry, property) ?? '')
    .join(', ');
}

/**
 * A missing step ends in undefined instead of throwing, so "customer.owner.name" is harmless for a
 * customer without an owner.
 */
const valueAt = (record: unknown, path: string): unknown =>
  path
    .split('.')
    .reduce<unknown>((step, key) => (step as Record<string, unknown> | null | undefined)?.[key], record);

/** Does something with the row, if the row allows it. */
function ButtonCell({ field, row }: Pick<Props, 'field' | 'row'>) {
  const { label, inverseLabel, eventConfig } = field;
  const { predicate } = eventConfig ?? {};
  // This tag has no click handler, so a tap on it still reaches the row.
  if (predicate && !predicate(row)) return <span class="tag converted">{inverseLabel}</span>;
  return (
    <button
      type="button"
      class="grid-button"
      onClick={(event) => {
        // The tap isn't meant for the row.
        event.stopPropagation();
        if (eventConfig) BUS.trigger(eventConfig.name, { data: row, purpose: eventConfig.purpose });
      }}
    >
      <span class={classes('tag', predicate ? 'approved' : 'neutral')}>{label}</span>
    </button>
  );
}
