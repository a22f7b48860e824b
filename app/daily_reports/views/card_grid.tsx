/*
 * Draws the cards of one tab below a choice of the time window. Cards and filter come in as props.
 * A first load, a retry, a new day and a new choice all go out on the bus as the search event that
 * the parent names, and whatever they bring is drawn from the next props. Cards that are still in
 * the props stay in view while others load or after a failure.
 */
import { ChartColumn } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS, type EventName } from '../../context/bus';
import { events } from '../../context/events';
import type { WindowFilter } from '../../context/events/arguments';
import { FiguresFailed } from '../../lib/card_customers/views/figures_failed';
import { EmptyState } from '../../lib/views/empty_state';
import { Filter } from '../../lib/views/filter';
import { Loader } from '../../lib/views/loader';
import { useBusEvent } from '../../lib/views/use_bus_event';
import { WindowChoice } from '../../lib/views/window_choice';
import type { DailyReportCard, ReportListState } from '../models/report_list';
import { ReportCards } from './report_cards';

const WINDOWS = { mtd: 'MTD', today: 'TODAY', range: 'RANGE' };
const WORDS: Readonly<Record<string, string>> = { mtd: 'MTD', today: 'DAY', range: 'R' };

interface Props {
  cards: ReportListState<DailyReportCard>;
  filter: WindowFilter;
  /** Loads the cards. */
  search: EventName<[filter?: WindowFilter]>;
}

/** The cards of one tab, and the choice of the time that they are about. */
export function CardGrid({ cards: { items, loading, failed }, filter, search }: Props) {
  const load = () => BUS.trigger(search, filter);
  // Runs at mount only. A changed filter prop does not search by itself; the choice of a window
  // below does that.
  useEffect(load, []);
  useBusEvent(events.models.day_changed, load);
  return (
    <>
      <div class="infinite-scroll">
        <Filter isSet word={WORDS[filter.window]}>
          {(close) => (
            <WindowChoice
              windows={WINDOWS}
              chosen={filter}
              onChoose={(window) => {
                // The search gets the window just chosen, as the filter prop still holds the one
                // before.
                close();
                BUS.trigger(search, window);
              }}
            />
          )}
        </Filter>
        <div class="cards">
          {failed && <FiguresFailed load={load} />}
          {items?.length === 0 && !failed && !loading && (
            <EmptyState icon={ChartColumn}>No figures yet</EmptyState>
          )}
          {items && <ReportCards cards={items} />}
        </div>
      </div>
      {loading && <Loader />}
    </>
  );
}
