import { Funnel } from 'lucide-preact';
import { ComboFor } from '../../lib/state_machine/views/combo_for';
import { DateBox } from '../../lib/state_machine/views/date_box';
import { isEmpty } from '../../lib/values';
import { Slideable } from '../../lib/views/slideable';
import type { MasterLists } from '../../master/master_lists';
import './reminders.css';

interface Props {
  visible: boolean;
  /** As "2025-03-05"; nothing while no date is chosen. */
  dateString?: string | null;
  /** Gets an empty text when the date was taken back, as does `onLeadStatusChange`. */
  onDateChange: (date: string) => void;
  /** With the master lists the panel also offers the lead statuses, and waits for "Go". */
  masterStore?: MasterLists;
  leadStatus?: string | null;
  onLeadStatusChange?: (leadStatus: string) => void;
  applyFilter?: () => void;
  /** Whether the list was filtered before, so that "Go" also applies no filter at all. */
  filtered?: boolean;
}

/** The panel of filters at the head of a list. Its owner keeps what is chosen. */
export function DateFilter({ visible, dateString, onDateChange, masterStore, ...lead }: Props) {
  const date = (
    <DateBox
      label="Date"
      aria-label="Date"
      value={dateString ?? ''}
      // The phone's calendar takes a date back, too.
      clearable={false}
      onPick={onDateChange}
    />
  );
  const leadStatuses = masterStore?.leadStatusList;
  return (
    <Slideable visible={visible}>
      {leadStatuses && !isEmpty(leadStatuses) ? (
        <div class="filter">
          {date}
          <div class="filter-last">
            <ComboFor
              aria-label="Lead"
              placeholder="Lead status"
              options={leadStatuses.values}
              selectedVal={lead.leadStatus}
              changeHandler={(leadStatus) => lead.onLeadStatusChange?.(leadStatus)}
            />
            <GoButton ready={Boolean(dateString || lead.leadStatus || lead.filtered)} go={lead.applyFilter} />
          </div>
        </div>
      ) : (
        <div class="filter date-alone">
          <Funnel />
          {date}
          <button type="button" class="button quiet" onClick={() => onDateChange('')}>
            Reset
          </button>
        </div>
      )}
    </Slideable>
  );
}

const GoButton = ({ ready, go }: { ready: boolean; go?: () => void }) => (
  <button type="button" class={ready ? 'button' : 'button disabled'} disabled={!ready} onClick={go}>
    Go
  </button>
);
