/*
 * Runs the grid on tasks held in memory, with useTasks in the part of its host. The grid reports
 * through callbacks in tableMeta and through events on the bus. Both end in one state, which holds
 * the fields as edited, the fields last searched with, and how many rows are loaded. Rows are
 * found from the searched fields and cut to the loaded number, and timers stand in for the wait on
 * a server.
 */
import dayjs, { type Dayjs } from 'dayjs';
import { useLayoutEffect, useMemo, useState } from 'preact/hooks';
import { BUS } from '../context/bus';
import { event } from '../context/event';
import { BasicGrid } from '../task_kit/grid/basic_grid';
import type { GridField, GridRow, TableMeta } from '../task_kit/grid/grid_field';
import { SORT_CONSTANTS } from '../task_kit/grid/sort_constants';
import { TitleBar } from '../task_kit/views/title_bar';
import { Screen } from './screen';
import { foundTasks, PRIORITIES, TASKS, TEAM } from './team_tasks';

/**
 * These are the events that useTasks binds. The index in loadRemoteLocals is a field's own index,
 * not its present place among the columns.
 */
const eventRoot = {
  filter: event('gallery::grid::filter'),
  loadMore: event('gallery::grid::loadMore'),
  loadRemoteLocals:
    event<[index: number, url: string | undefined, text: string]>('gallery::grid::loadLocals'),
};
const edited = event<[tap: { data: GridRow; purpose?: string }]>('gallery::grid::edited');
const reminded = event<[tap: { data: GridRow; purpose?: string }]>('gallery::grid::reminded');

/**
 * In the map at the end, `included` comes before the spread, so a field can turn it off as
 * Products does. `index` comes after it, so the place in this list always wins and stays with the
 * field when columns are reordered.
 */
const FIELDS: readonly GridField[] = [
  { data_key: 'subject', label: 'Task', type: 'anchor', width: 190 },
  { data_key: 'amount', label: 'Amount', type: 'anchor' },
  { data_key: 'due', label: 'Due', type: 'datetime' },
  { data_key: 'customer.name', label: 'Customer', type: 'anchor', width: 180 },
  { data_key: 'priority.label', label: 'Priority', type: 'multiselect', locals: PRIORITIES },
  { data_key: 'owner.name', label: 'Owner', type: 'multiselect-async', url: '/team', locals: TEAM },
  { data_key: 'products[*].name', label: 'Products', type: 'anchor', included: false },
  {
    data_key: 'editable',
    label: 'Edit',
    inverseLabel: 'Locked',
    type: 'boolean',
    render: 'button',
    eventConfig: { name: edited, purpose: 'edit', predicate: ({ editable }: GridRow) => editable === true },
  },
  { data_key: 'remind', label: 'Remind', type: 'button', internal: true, eventConfig: { name: reminded } },
].map((field, index) => ({ included: true, ...field, index }));

const appDefaults = {
  gridDate: (value: unknown) => dayjs(String(value)).format('D MMM, h:mm A'),
  filterDate: (day: Dayjs) => day.format('D MMM'),
};

const PAGE = 40;
/** Milliseconds that a server would take. */
const ANSWER = 400;

/** Does what a grid asks of its host: it keeps the fields, and finds the rows that they describe. */
function useTasks() {
  // `fields` follows each edit at once, while `asked` changes only on a search. The rows depend on
  // `asked` alone, so choosing a filter value does not filter anything until the grid asks for it.
  const [{ fields, asked, loaded }, change] = useState({ fields: FIELDS, asked: FIELDS, loaded: PAGE });
  const found = useMemo(() => foundTasks(asked), [asked]);

  // Merges what `edit` returns into each field. An empty object leaves a field's values as they
  // are.
  const changeFields = (edit: (field: GridField) => Partial<GridField>) =>
    change((state) => ({ ...state, fields: state.fields.map((field) => ({ ...field, ...edit(field) })) }));
  // A new search starts again from the first 40 rows.
  const search = () => change((state) => ({ ...state, asked: state.fields, loaded: PAGE }));
  // Raises the limit after the wait, from 40 to 80 and so on. A limit beyond the last row does no
  // harm, since slice stops at the end.
  const loadMore = () =>
    setTimeout(() => change((state) => ({ ...state, loaded: state.loaded + PAGE })), ANSWER);
  // Marks the field as loading at once and delivers the matching people 400 milliseconds later.
  // Case is ignored, and an empty text matches the whole team.
  const loadLocals = (place: number, _url: string | undefined, text: string) => {
    const answer = (locals: Partial<GridField>) =>
      changeFields(({ index }) => (index === place ? locals : {}));
    answer({ optionsLoading: true });
    const people = TEAM.filter(({ name }) => name.toLowerCase().includes(text.toLowerCase()));
    setTimeout(() => answer({ optionsLoading: false, locals: people }), ANSWER);
  };
  // Bound once, with the handlers of the first draw. They don't go stale, because they change the
  // state through functions that receive its latest value.
  useLayoutEffect(() => {
    BUS.bind(eventRoot.filter, search);
    BUS.bind(eventRoot.loadMore, loadMore);
    BUS.bind(eventRoot.loadRemoteLocals, loadLocals);
    return () => {
      BUS.unbind(eventRoot.filter, search);
      BUS.unbind(eventRoot.loadMore, loadMore);
      BUS.unbind(eventRoot.loadRemoteLocals, loadLocals);
    };
  }, []);

  const tableMeta: TableMeta = {
    fields,
    eventRoot,
    onFilterChanged: (key, value) =>
      changeFields(({ data_key }) => (data_key === key ? { filter_value: value } : {})),
    onGridConfigChanged: (config) => {
      // A Map brings the complete set of fields, and its order becomes the order of the columns.
      if (config instanceof Map) change((state) => ({ ...state, fields: [...config.values()] }));
      else {
        // Otherwise the config is a list whose first entry names the column to sort by. All other
        // columns lose their direction, so one sort holds at a time, and an empty list clears it.
        const [wish] = config;
        changeFields(({ data_key }) => ({
          sortDirection: data_key === wish?.data_key ? wish.sortDirection : SORT_CONSTANTS.NONE,
        }));
      }
      // Must follow the changes above: state updates run in order, so the search copies the fields
      // that were just changed.
      search();
    },
  };
  return { data: found.slice(0, loaded), tableMeta };
}

export function BasicGridOfTasks() {
  const tasks = useTasks();
  return (
    <Screen>
      <TitleBar showBackButton title="Tasks of the team" />
      <div class="page">
        <BasicGrid
          {...tasks}
          baseRoute="/tasks"
          appDefaults={appDefaults}
          perPage={13}
          showFilters
          showSettings
        />
      </div>
    </Screen>
  );
}

const nothing = () => {};

/**
 * A small grid of four rows with fixed fields. Its callbacks do nothing, so nothing it reports
 * changes what it shows.
 */
export const BasicGridOfDashboard = () => (
  <BasicGrid
    data={TASKS.slice(0, 4)}
    tableMeta={{
      fields: FIELDS,
      dashboard_fields: ['customer.name', 'amount'],
      eventRoot,
      onFilterChanged: nothing,
      onGridConfigChanged: nothing,
    }}
    purpose="dashboard"
    baseRoute="/tasks"
    appDefaults={appDefaults}
    autoSize
    sortDisabled
  />
);
