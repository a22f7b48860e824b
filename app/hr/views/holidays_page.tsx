/*
 * Shows the holidays of one year, with a button for each year in the master lists. The chosen year
 * is the only state kept here; a change of it triggers a load, and the rows come back through the
 * holidays prop. Each row then finds its picture by id and its weekday by date.
 */
import { PartyPopper } from 'lucide-preact';
import { useEffect, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { parseDate } from '../../lib/dates';
import { recordsIn } from '../../lib/values';
import { BackIcon, Bar, BarTitle } from '../../lib/views/bar';
import { DateBlock } from '../../lib/views/date_block';
import type { MasterEntry, MasterLists } from '../../master/master_lists';
import type { Holiday, HubList } from '../models/hub';
import { HubRows } from './hub_rows';

interface Props {
  holidays: HubList<Holiday>;
  masterStore: MasterLists;
}

/** The days off of a year: at first those of the first year that the company names. */
export function HolidaysPage({ holidays, masterStore }: Props) {
  const years = recordsIn<MasterEntry>(masterStore.holidaysMaster?.values);
  // Stays undefined until the user taps a year, so that the default below can still follow the
  // master lists when they arrive late.
  const [chosen, choose] = useState<string>();
  // Null when there are no years, in which case the holidays are loaded without naming one.
  const year = chosen ?? years[0]?.id ?? null;
  const load = () => BUS.trigger(events.hr.holidays.load, year);
  // Runs on mount and whenever the year changes. If the page opens before the years are known, it
  // loads for null first and again once the first year has an id. Tapping the year already shown
  // loads nothing.
  useEffect(load, [year]);
  return (
    <>
      <Bar start={<BackIcon />}>
        <BarTitle>Holidays</BarTitle>
        {years.length > 0 && <Years years={years} year={year} choose={choose} />}
      </Bar>
      <main class="page fill">
        <img class="holiday-banner" src="./images/holiday_banner.png" alt="" />
        <HubRows list={holidays} load={load} empty="Yet to update Holiday master!" icon={PartyPopper}>
          {(rows) => (
            // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys scroll it
            <ul tabIndex={0} aria-label="Days off">
              {rows.map((holiday, place) => (
                <HolidayRow key={place} holiday={holiday} />
              ))}
            </ul>
          )}
        </HubRows>
      </main>
    </>
  );
}

interface YearsProps {
  years: readonly MasterEntry[];
  year: string | null;
  /**
   * Receives the id of the year, not its name, since the id is what the load is given.
   */
  choose: (id: string) => void;
}

const Years = ({ years, year, choose }: YearsProps) => (
  <div class="segments holiday-years">
    {years.map(({ id, name }) => (
      <button
        key={id}
        type="button"
        class={id === year ? 'segment active' : 'segment'}
        aria-pressed={id === year}
        onClick={() => choose(id)}
      >
        {name}
      </button>
    ))}
  </div>
);

/** The occasions that have a picture, by id. */
const PICTURES: Readonly<Record<string, string>> = {
  1: 'pongal',
  2: 'republic_day',
  3: 'may_day',
  4: 'independence_day',
  5: 'vinayakar_chathurthi',
  6: 'gandhi_jayanthi',
  7: 'ayutha_pooja',
  8: 'deepavali',
};

function HolidayRow({ holiday: { id, label, date } }: { holiday: Holiday }) {
  // The id becomes text for the lookup, so 3 and '3' both find may_day. An id without a picture
  // leaves the span empty but still in place.
  const picture = PICTURES[String(id)];
  // An empty date is turned into null before parsing, and the weekday is drawn only for a valid
  // day.
  const day = parseDate(date || null);
  return (
    <li class="row holiday">
      <span class="holiday-picture">{picture && <img src={`./images/${picture}.png`} alt="" />}</span>
      <div class="contact-text">
        <b>{label}</b>
        {day.isValid() && <p class="row-line">{day.format('dddd')}</p>}
      </div>
      <DateBlock date={date}>{day.format('MMM')}</DateBlock>
    </li>
  );
}
