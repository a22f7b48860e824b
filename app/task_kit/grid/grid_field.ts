import type { Dayjs } from 'dayjs';
import type { EventName } from '../../context/bus';
import type { SortDirection } from './sort_constants';

/** A record of the host. */
export interface GridRow {
  readonly id: string | number;
  readonly [property: string]: unknown;
}

/** One column, with its filter and its sorting as the host keeps them. */
export interface GridField {
  /**
   * Where a row holds the value: "customer.name", or "products[*].name" for the names of a whole list. It also tells
   * the columns apart.
   */
  readonly data_key: string;
  /** Another key by which a dashboard may name the column. */
  readonly locals_lookup_key?: string;
  /** The column's label, and the text of its buttons. */
  readonly label: string;
  /** The text in place of a button for rows that don't allow its action. */
  readonly inverseLabel?: string;
  readonly type: string;
  /** "button" has a "boolean" column show buttons. */
  readonly render?: string;
  readonly eventConfig?: ButtonAction;
  /** The column's place. */
  readonly index: number;
  readonly included?: boolean;
  /** The column is always there, and never sorted by. */
  readonly internal?: boolean;
  readonly width?: number;
  readonly sortDirection?: string;

  /** The key under which the host keeps the filter; the column's own key if there is none. */
  readonly filter_key?: string;
  readonly filter_value?: unknown;
  /** False takes the filter from a "boolean" column. */
  readonly filterable?: boolean;
  /** What a select filter offers. */
  readonly locals?: readonly FilterOption[];
  /** Where the host finds more options. */
  readonly url?: string;
  readonly optionsLoading?: boolean;

  /** How the user wants the values written. */
  readonly format_settings?: unknown;
}

/** What a button cell triggers, and for which rows. */
interface ButtonAction {
  readonly name: EventName<[tap: { data: GridRow; purpose?: string }]>;
  readonly purpose?: string;
  readonly predicate?: (row: GridRow) => boolean;
}

export interface FilterOption {
  readonly id: number;
  readonly label?: string;
  readonly name?: string;
}

/** A text, true or false, the ids of options, or the first and the last day. Null and an empty list take it back. */
export type FilterValue = string | boolean | null | readonly number[] | readonly string[];

/** Fields by their keys, in the order of a list. */
export type FieldMap = Map<string, GridField>;

/** The column to sort by, or all columns as the user has chosen and ordered them. */
export type GridConfig =
  | readonly { readonly data_key: string; readonly sortDirection: SortDirection; readonly index: number }[]
  | FieldMap;

/** The columns, and whom the grid tells what the user wants. */
export interface TableMeta {
  readonly fields: readonly GridField[];
  /** The keys of the columns that a dashboard shows. */
  readonly dashboard_fields?: readonly string[];
  readonly eventRoot: {
    /** Asks for the rows that match the filters of all fields. */
    readonly filter: EventName;
    readonly loadMore: EventName;
    readonly loadRemoteLocals: EventName<[index: number, url: string | undefined, text: string]>;
  };
  readonly onFilterChanged: (filterKey: string, value: FilterValue) => void;
  readonly onGridConfigChanged: (config: GridConfig, purpose?: string) => void;
}

/** How the host writes dates. */
export interface GridDates {
  /** A value of a "datetime" column. */
  readonly gridDate: (value: unknown) => string;
  /** A day of a filter. */
  readonly filterDate: (day: Dayjs) => string;
}

/** What every filter is given. */
export interface FilterProps {
  readonly field: GridField;
  /** Hands the value to the host, which keeps it in the field. */
  readonly onFilterChanged: (value: FilterValue) => void;
  /** Asks the host for the rows that match. */
  readonly onPerformSearch: () => void;
}
