import { useEffect, useRef } from 'preact/hooks';
import { DateChoice } from '../../../lib/views/date_choice';
import { Slideable } from '../../../lib/views/slideable';

interface Props {
  planDate: string | null;
  filterOptionsVisible: boolean;
  /** Hears of the picked day; an empty text leaves the choice to the server. */
  dateChanged: (date: string) => void;
}

/** The panel in which another day is picked. It stands above the first row. */
export function DateSelection({ planDate, filterOptionsVisible, dateChanged }: Props) {
  const panel = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (filterOptionsVisible) panel.current?.scrollIntoView();
  }, [filterOptionsVisible]);
  return (
    <div class="filter-panel" ref={panel}>
      <Slideable visible={filterOptionsVisible}>
        <DateChoice date={planDate} onChoose={dateChanged} />
      </Slideable>
    </div>
  );
}
