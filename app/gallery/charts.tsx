import { useState } from 'preact/hooks';
import { BarChart, type ChartEntry, DoughnutChart } from '../lib/charts/entry_charts';
import { Legend } from '../lib/charts/legend';

const ages: ChartEntry[] = [
  { label: 'Today', value: 9 },
  { label: 'This week', value: 17 },
  { label: 'Two weeks', value: 12 },
  { label: 'Month', value: 6 },
  { label: 'Older', value: 2 },
];
const leads: ChartEntry[] = [
  { label: 'Converted', value: 12 },
  { label: 'Demo', value: 9 },
  { label: 'Dropped', value: 3 },
];

const Card = ({ entries, Picture }: { entries: ChartEntry[]; Picture: typeof BarChart }) => {
  const [chosen, setChosen] = useState('Tap a part');
  const select = ({ label }: ChartEntry) => setChosen(label);
  return (
    <div class="cards">
      <section class="card">
        <h2 class="card-head">{chosen}</h2>
        <div class="card-body">
          <Picture title="Leads" entries={entries} onSelect={select} />
          <Legend entries={entries} onSelect={select} />
        </div>
      </section>
    </div>
  );
};

export const BarChartWithLegend = () => <Card entries={ages} Picture={BarChart} />;
export const DoughnutChartWithLegend = () => <Card entries={leads} Picture={DoughnutChart} />;
export const DoughnutChartWithLabels = () => <DoughnutChart title="Incentive" entries={leads} tip="label" />;
