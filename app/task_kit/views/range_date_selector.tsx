/*
 * Shows a range of days with a switch and a calendar that folds out. The form holds the value and
 * gets each change through `dataChangeHandler`; only whether the calendar is open is kept here.
 * The label and the switch both go through `open`, which fills in today when there is no range
 * yet.
 */
import { ChevronDown } from 'lucide-preact';
import { useEffect, useState } from 'preact/hooks';
import { loadedLater } from '../../lib/views/loaded_later';
import { PlainValue, type PluginProps } from './form_plugin';
import { type DayRange, rangeIn, rangeTexts, today } from './range_dates';
import './task_kit.css';

const RangeCalendar = loadedLater(() => import('./range_calendar').then((view) => view.RangeCalendar));

/** A range of days that can be left out. Its value is a list of both days, or null. */
export function RangeDateSelector({ element, _key, config, dataChangeHandler }: PluginProps) {
  const { id, label = 'Choose Range', exclude_time_stamp } = element.object;
  const { value } = element.element;
  const isOn = Array.isArray(value);
  // Without a readable range today stands in, so the calendar has two days to start from.
  const range = rangeIn(value) ?? today();
  const [expanded, setExpanded] = useState(false);

  // Null passes through as null and means that the range is left out.
  const report = (chosen: DayRange | null) =>
    dataChangeHandler(_key ?? id, chosen && rangeTexts(chosen, Boolean(exclude_time_stamp)));
  const open = (isOpen: boolean) => {
    setExpanded(isOpen);
    if (isOpen && !isOn) report(today());
  };
  // A range that the form came with may be written in another way than those chosen here.
  useEffect(() => {
    // Runs once, after the first drawing. With times kept, "2024-02-09" is reported as midnight of
    // that day with the phone's offset. A read-only field reports nothing.
    if (isOn && !config?.readonly) report(range);
  }, []);

  const dates = isOn && (
    <span class="range-dates">
      {range.map((day, place) => (
        <span key={place}> {day.format('D/M/YYYY')}</span>
      ))}
    </span>
  );
  if (config?.readonly) return <PlainValue label={label}>{dates}</PlainValue>;
  return (
    <div class="field">
      <div class="choice whole">
        <button type="button" class="range-label" aria-expanded={expanded} onClick={() => open(!expanded)}>
          {label}
          <ChevronDown class="chevron" />
          {dates}
        </button>
        <input
          type="checkbox"
          class="switch"
          aria-label={label}
          checked={isOn}
          onChange={({ currentTarget }) => {
            // `isOn` is still the value from before the tap, so switching on reports today here.
            // Switching off only folds the calendar, and the null follows.
            open(currentTarget.checked);
            if (!currentTarget.checked) report(null);
          }}
        />
      </div>
      {expanded && isOn && (
        <div class="range-panel">
          <RangeCalendar range={range} onChoose={report} />
        </div>
      )}
    </div>
  );
}
