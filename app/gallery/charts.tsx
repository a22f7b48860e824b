/*
 * Shows each kind of chart in a card with its legend. Chart and legend get the same entries and
 * the same select handler, so a tap on either writes the label of the chosen part into the card's
 * heading. The stacked chart has its own component, because it takes columns and parts instead of
 * a flat list of entries.
 */
import { useState } from 'preact/hooks';
import type { ChartEntry } from '../lib/charts/entries';
import { BarChart, DoughnutChart, LineChart } from '../lib/charts/entry_charts';
import { Legend } from '../lib/charts/legend';
import { StackedBarChart } from '../lib/charts/stacked_bars';
import { Formatter } from '../lib/formatter';

const ages: ChartEntry[] = [
  { label: 'Today', value: 9 },
  { label: 'This week', value: 17 },
  { label: 'Two weeks', value: 12 },
  { label: 'Month', value: 6 },
  { label: 'Older', value: 2 },
];
/**
 * The entry of zero is also inert, so this list covers a part that has no size.
 */
const leads: ChartEntry[] = [
  { label: 'In discussion', value: 14 },
  { label: 'Demo given', value: 9 },
  { label: 'On hold', value: 0, inert: true },
  { label: 'Converted', value: 6 },
  { label: 'Dropped', value: 3 },
];
const revenues = [472000, 361500, 297000, 244950, 41000, 31000, 24000, 18000, 12000, 9000, 7000];
/**
 * Places count from 0, so `place > 7` makes the last three of the eleven inert: 12000, 9000 and
 * 7000. The text carries the amount grouped as rupees beside the raw value.
 */
const members = revenues.map((value, place) => ({
  label: `Member ${place + 1}`,
  value,
  text: Formatter.groupedRupees(value),
  inert: place > 7,
}));
/**
 * The last of the nine values is 0, which takes the line down to its base.
 */
const ratios = [6.1, 4.7, 4.9, 3.2, 3.4, 1.9, 2.2, 1.1, 0].map((value, place) => ({
  label: `Member ${place + 1}`,
  value,
}));

/**
 * Taken from BarChart, so the other charts handed to Card must accept the same props.
 */
type EntryChart = typeof BarChart;

const Card = ({
  entries,
  Picture,
  lines,
}: {
  entries: ChartEntry[];
  /**
   * The capital letter matters: JSX would read a lower-case name as an HTML element.
   */
  Picture: EntryChart;
  lines?: boolean;
}) => {
  const [chosen, setChosen] = useState('Tap a part');
  const select = ({ label }: ChartEntry) => setChosen(label);
  return (
    <div class="cards">
      <section class="card">
        <h2 class="card-head">{chosen}</h2>
        <div class="card-body">
          <Picture title="Leads" entries={entries} onSelect={select} />
          <Legend entries={entries} onSelect={select} lines={lines} />
        </div>
      </section>
    </div>
  );
};

export const BarChartWithLegend = () => <Card entries={ages} Picture={BarChart} />;
export const DoughnutChartWithLegend = () => <Card entries={leads} Picture={DoughnutChart} />;
export const DoughnutChartOfEleven = () => <Card entries={members} Picture={DoughnutChart} lines />;
export const LineChartWithLegend = () => <Card entries={ratios} Picture={LineChart} />;

/**
 * The number in each label is plain text that equals the sum of its column below. Critical is the
 * first value of every status: 3 + 2 + 0 + 1 + 1 = 7. Change both together.
 */
const importances = ['Critical : 7', 'High : 12', 'Low : 6', 'Sticky : 3'].map((label) => ({ label }));
/**
 * Each list of values has one number per column, in the order of the importances.
 */
const statuses = [
  { label: 'Not started', values: [3, 4, 2, 1] },
  { label: 'In progress', values: [2, 3, 0, 2] },
  { label: 'Completed', values: [0, 3, 3, 0] },
  { label: 'On hold', values: [1, 0, 1, 0] },
  { label: 'Scheduled', values: [1, 2, 0, 0] },
];

export const StackedBarChartWithLegend = () => {
  const [chosen, setChosen] = useState('Tap a part');
  return (
    <div class="cards">
      <section class="card">
        <h2 class="card-head">{chosen}</h2>
        <div class="card-body">
          <StackedBarChart
            title="Status by importance"
            columns={importances}
            parts={statuses}
            onSelect={({ label }) => setChosen(label)}
          />
          <Legend entries={statuses} onSelect={({ label }) => setChosen(label)} />
        </div>
      </section>
    </div>
  );
};
