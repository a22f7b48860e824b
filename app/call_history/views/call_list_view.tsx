import { Calendar, PhoneOff } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { formattedDate } from '../../lib/dates';
import { isReturn } from '../../lib/page_history';
import { DateChoice } from '../../lib/views/date_choice';
import { Filter } from '../../lib/views/filter';
import { useMenusClosedWith } from '../../lib/views/open_menu';
import { RowList } from '../../lib/views/row_list';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import type { CallListState } from '../models/call_list';
import { CallRow } from './call_row';

const { visit, list: load, listMore, updateDateFilter } = events.callHistory;

interface Props {
  list: CallListState;
  /** The daily report has chosen the day, and had its calls loaded. */
  isForReport: boolean;
}

/** The calls of the user, or those of one day. */
export const CallListView = memo(({ list: { expel, digest }, isForReport }: Props) => {
  const { calls, loading, uploading } = expel;
  const { date } = digest;
  useRecordOfPage({ subject: isForReport ? date : null }, (day) =>
    BUS.trigger(updateDateFilter, day, 'daily_report'),
  );
  useEffect(() => {
    if (!isForReport) BUS.trigger(visit);
    if (!isForReport || isReturn() || (!calls && !loading)) BUS.trigger(load);
  }, [isForReport]);
  useMenusClosedWith(calls ?? []);
  return (
    <RowList
      list={{ ...expel, loading: loading || uploading }}
      rows={calls}
      nextPage={listMore}
      reload={load}
      empty="No Call History"
      icon={PhoneOff}
      head={
        <Filter isSet={Boolean(date)} icon={Calendar} word={date && formattedDate(date)}>
          {(close) => (
            <DateChoice
              date={date}
              onChoose={(day) => {
                BUS.trigger(updateDateFilter, day);
                close();
              }}
            />
          )}
        </Filter>
      }
    >
      {(call) => <CallRow key={call.id} call={call} />}
    </RowList>
  );
});
