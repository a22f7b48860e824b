import { Funnel } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { PagePurpose, ReminderTabKey } from '../../lib/customers/reminder_records';
import { ReminderMoreDetails } from '../../lib/customers/views/reminder_more_details';
import { useFilterPanel } from '../../lib/views/filter_panel';
import { FloatingButton } from '../../lib/views/floating_button';
import { GrowingRows } from '../../lib/views/growing_rows';
import { useRowSheet } from '../../lib/views/row_sheet';
import type { MasterLists } from '../../master/master_lists';
import type { ReminderTabState } from '../models/reminder_state';
import { DateFilter } from './date_filter';
import { ReminderRows } from './reminder_rows';
import { addressOf } from './tab_kinds';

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
  const sheet = useRowSheet({
    list,
    rows: list.reminders,
    listRoute: indexRoute,
    subAction: props.subAction,
  });
  const filter = useFilterPanel();
  const isFiltered = Boolean(dateString || leadStatus);

  const applyFilter = () => {
    BUS.trigger(events.reminders.clear);
    BUS.trigger(eventRoot.list);
    filter.close();
  };
  return (
    <>
      <GrowingRows
        list={list}
        nextPage={eventRoot.pagination.next}
        reload={eventRoot.list}
        // An outdated list is on its way already.
        shown={props.shown && !list.outdated}
        // A plan is made from the whole list.
        whole={planning && props.shown}
      >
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
        <ReminderRows
          tab={tab}
          reminders={list.reminders}
          failed={list.failed}
          showMoreHandler={sheet.open}
          planning={planning}
          purpose={purpose}
        />
      </GrowingRows>
      {!planning && (
        <FloatingButton
          label={isFiltered ? 'Filter, a filter is set' : 'Filter'}
          icon={Funnel}
          mark={isFiltered && '!'}
          idle={!isFiltered}
          {...filter.button}
        />
      )}
      {sheet.row && (
        // A finger on the sheet turns no tab under it.
        <div onTouchStart={(event) => event.stopPropagation()}>
          <ReminderMoreDetails
            data={sheet.row}
            tab={tab}
            eventRoot={eventRoot}
            indexRoute={indexRoute}
            actionRoute={addressOf(tab, 'action')}
            closeHandler={sheet.close}
            accountsLoading={props.accountsLoading}
          />
        </div>
      )}
    </>
  );
});
