/*
 * Draws one tab's rows with a filter panel above them and a sheet of details over them. It keeps
 * no reminders itself: they come in as props, and filters, paging and loading go out as events of
 * the tab. While a plan is being made, the rows are narrowed and the filter button is left out.
 */
import { Funnel } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { PagePurpose, ReminderTabKey } from '../../lib/customers/reminder_records';
import { ReminderMoreDetails } from '../../lib/customers/views/reminder_more_details';
import { useFilterPanel } from '../../lib/views/filter_panel';
import { FloatingButton } from '../../lib/views/floating_button';
import { RowList } from '../../lib/views/row_list';
import type { MasterLists } from '../../master/master_lists';
import type { ReminderTabState } from '../models/reminder_state';
import { DateFilter } from './date_filter';
import { ReminderRow } from './reminder_row';
import { addressOf, TAB_KINDS } from './tab_kinds';

interface Props {
  tab: ReminderTabKey;
  list: ReminderTabState['expel'];
  dateString: string | null;
  leadStatus: string | null;
  masterStore: MasterLists;
  /** The user is looking at this list, and not at another tab or at a screen after it. */
  shown: boolean;
  /** That of the route, while the list is shown. */
  subAction: string | undefined;
  accountsLoading: boolean;
  /** The reminders are shown to be put into a plan. */
  planning: boolean;
  purpose: PagePurpose | null;
}

/** One tab: its reminders, with the filters above them and the sheet over them. */
export const ReminderList = memo((props: Props) => {
  const { tab, list, dateString, leadStatus, masterStore, planning, purpose } = props;
  const eventRoot = events.reminders[tab];
  const indexRoute = addressOf(tab, 'index', planning);
  // Planning hides what is already in a plan: of three reminders with one planned, two are shown.
  // A reminder without `is_planned` stays, and a list without reminders is passed on as null.
  const rows = planning ? list.reminders?.filter(({ is_planned }) => !is_planned) : list.reminders;
  const filter = useFilterPanel();
  // Tells what is chosen now, and so marks the button. `list.filtered` is kept apart from it, so
  // that "Go" can also take a filter off when nothing is chosen any more.
  const isFiltered = Boolean(dateString || leadStatus);

  const applyFilter = () => {
    // `clear` is an event of all reminders, not of this tab, and goes out before the tab's list is
    // asked for; the other way round it could wipe the new request's result.
    BUS.trigger(events.reminders.clear);
    BUS.trigger(eventRoot.list);
    filter.close();
  };
  return (
    <>
      <RowList
        list={list}
        rows={rows ?? null}
        nextPage={eventRoot.pagination.next}
        reload={eventRoot.list}
        shown={props.shown}
        // A plan is made from the whole list.
        whole={planning && props.shown}
        icon={TAB_KINDS[tab].icon}
        empty="Good going, Nothing here!"
        head={
          <div {...filter.panel}>
            <DateFilter
              visible={filter.isOpen}
              dateString={dateString}
              onDateChange={(date) => BUS.trigger(eventRoot.changeDateFilter, date)}
              masterStore={masterStore}
              leadStatus={leadStatus}
              onLeadStatusChange={(status) => BUS.trigger(eventRoot.updateLeadStatusFilter, status)}
              applyFilter={applyFilter}
              filtered={list.filtered}
            />
          </div>
        }
        sheet={{
          route: indexRoute,
          subAction: props.subAction,
          // The sheet leads back to `indexRoute`, which differs while planning, but the action
          // page is the same either way.
          draw: (reminder, close) => (
            <ReminderMoreDetails
              data={reminder}
              tab={tab}
              eventRoot={eventRoot}
              indexRoute={indexRoute}
              actionRoute={addressOf(tab, 'action')}
              closeHandler={close}
              accountsLoading={props.accountsLoading}
            />
          ),
        }}
      >
        {(item, open) => (
          <ReminderRow
            key={item.id}
            tab={tab}
            item={item}
            showMoreHandler={open}
            planning={planning}
            purpose={purpose}
          />
        )}
      </RowList>
      {!planning && (
        <FloatingButton
          label={isFiltered ? 'Filter, a filter is set' : 'Filter'}
          icon={Funnel}
          mark={isFiltered && '!'}
          idle={!isFiltered}
          {...filter.button}
        />
      )}
    </>
  );
});
