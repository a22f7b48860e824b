/*
 * Picks the filter control for a column's type and connects it to the host. Changing a value and
 * searching are separate steps: the value goes to the host's `onFilterChanged`, while the search
 * is an event on the bus, so a control can report many changes before it asks for rows.
 */
import { BUS } from '../../context/bus';
import { BooleanFilter } from './boolean_filter';
import { GridDateFilter } from './grid_date_filter';
import type { FilterProps, GridDates, GridField, TableMeta } from './grid_field';
import { SelectWrapper } from './select_filter';
import { SelectorTick } from './selector_tick';
import { TextFilter } from './text_filter';

interface Props {
  field: GridField;
  tableMeta: TableMeta;
  appDefaults: GridDates;
}

/** The filter that suits a column's type. */
export function FilterCell({ field, tableMeta, appDefaults }: Props) {
  const { eventRoot, onFilterChanged } = tableMeta;
  const filter: FilterProps = {
    field,
    // `filter_key` wins where the host filters by another name than the one it reads the value
    // from.
    onFilterChanged: (value) => onFilterChanged(field.filter_key ?? field.data_key, value),
    onPerformSearch: () => BUS.trigger(eventRoot.filter),
  };
  switch (field.type) {
    case 'anchor':
      return <TextFilter {...filter} />;
    case 'boolean':
      // Only an explicit false removes the filter; a column that leaves `filterable` undefined
      // keeps it.
      return field.filterable === false ? null : <BooleanFilter {...filter} />;
    case 'multiselect':
      return <SelectWrapper {...filter} />;
    case 'multiselect-async':
      return (
        <SelectWrapper
          {...filter}
          loadOptions={(text) => BUS.trigger(eventRoot.loadRemoteLocals, field.index, field.url, text)}
        />
      );
    case 'date':
    case 'datetime':
      return <GridDateFilter {...filter} filterDate={appDefaults.filterDate} />;
    case 'selector':
      return <SelectorTick label={field.label} />;
    default:
      return null;
  }
}
