import { DateChoice } from '../../../lib/views/date_choice';
import type { useFilterPanel } from '../../../lib/views/filter_panel';
import { Slideable } from '../../../lib/views/slideable';

interface Props extends Pick<ReturnType<typeof useFilterPanel>, 'isOpen' | 'panel'> {
  planDate: string | null;
  /** Hears of the picked day; an empty text leaves the choice to the server. */
  dateChanged: (date: string) => void;
}

/** The panel in which another day is picked. It stands above the first row. */
export const DateSelection = ({ planDate, isOpen, panel, dateChanged }: Props) => (
  <div class="filter-panel" {...panel}>
    <Slideable visible={isOpen}>
      <DateChoice date={planDate} onChoose={dateChanged} />
    </Slideable>
  </div>
);
