import { Search, Settings } from 'lucide-preact';
import { useMemo, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { BarIcon } from '../../lib/views/bar_icon';
import { loadedLater } from '../../lib/views/loaded_later';
import { shownFields, useResizedFields } from './columns';
import { FilterCell } from './filter_cell';
import type { GridDates, GridField, GridRow, TableMeta } from './grid_field';
import { GridTable, ROW_HEIGHT } from './grid_table';
import { HeaderCell } from './header_cell';
import './grid.css';

const SortedListChooser = loadedLater(() =>
  import('./sorted_list_chooser').then((view) => view.SortedListChooser),
);

type Props = {
  data: readonly GridRow[];
  tableMeta: TableMeta;
  /** "dashboard" shows the columns that `tableMeta` names for dashboards. */
  purpose?: string;
  /** What the routes of the rows' own pages begin with. */
  baseRoute: string;
  appDefaults: GridDates;
  showFilters?: boolean;
  /** Offers to choose the columns. */
  showSettings?: boolean;
  sortDisabled?: boolean;
} & Height;

/** A grid is as high as its first rows, or as a part of a page of them. Rows that come later don't change that. */
type Height = { autoSize: true; perPage?: number } | { autoSize?: false; perPage: number };

/**
 * A table of records for any page. It only draws: its host hears what the user wants to sort, filter, add or see, and
 * answers with other rows or fields.
 */
export function BasicGrid(props: Props) {
  const { data, tableMeta, purpose, baseRoute, appDefaults } = props;
  const { showFilters = false, showSettings = false, sortDisabled = false } = props;
  const { dashboard_fields, eventRoot, onGridConfigChanged } = tableMeta;
  const [tableHeight] = useState(() => ROW_HEIGHT * (props.autoSize ? data.length + 2 : props.perPage - 3));
  const [filterShown, setFilterShown] = useState(true);
  const [isChoosing, setChoosing] = useState(false);
  const { fields, resize } = useResizedFields(tableMeta.fields);
  const columns = useMemo(
    () => shownFields(fields, purpose, dashboard_fields),
    [fields, purpose, dashboard_fields],
  );

  const headerOf = (field: GridField, place: number) => (
    <HeaderCell
      key={field.data_key}
      field={field}
      sortable={!sortDisabled && !field.internal}
      onSort={(sortDirection) =>
        onGridConfigChanged([{ data_key: field.data_key, sortDirection, index: field.index }], purpose)
      }
      onResize={(width) => resize(field.data_key, width)}
    >
      {place === 0 && showFilters && (
        <BarIcon
          label="Filters"
          icon={Search}
          class="grid-icon"
          aria-pressed={filterShown}
          onClick={() => setFilterShown(!filterShown)}
        />
      )}
      {place === 0 && showSettings && (
        <BarIcon
          label="Choose columns"
          icon={Settings}
          class="grid-icon"
          onClick={() => setChoosing(!isChoosing)}
        />
      )}
    </HeaderCell>
  );
  return (
    <>
      {columns.length > 0 && (
        <GridTable
          data={data}
          columns={columns}
          height={tableHeight + (showFilters ? ROW_HEIGHT : 0)}
          baseRoute={baseRoute}
          appDefaults={appDefaults}
          headers={columns.map(headerOf)}
          filters={
            showFilters && (
              <tr hidden={!filterShown}>
                {columns.map((field) => (
                  <td key={field.data_key}>
                    <FilterCell field={field} tableMeta={tableMeta} appDefaults={appDefaults} />
                  </td>
                ))}
              </tr>
            )
          }
          onScrollEnd={(scrollTop) => {
            const lastInSight = Math.round((scrollTop + tableHeight) / ROW_HEIGHT) - 2;
            if (lastInSight + ROWS_AHEAD >= data.length) BUS.trigger(eventRoot.loadMore);
          }}
        />
      )}
      {isChoosing && (
        <SortedListChooser
          fields={fields}
          onClose={() => setChoosing(false)}
          onApplySortConfig={(config) => {
            setChoosing(false);
            onGridConfigChanged(config, purpose);
          }}
        />
      )}
    </>
  );
}

/** With so many rows left below the screen, the grid asks for more. */
const ROWS_AHEAD = 5;
