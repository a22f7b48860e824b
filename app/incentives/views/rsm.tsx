/*
 * Draws the manager's view of a month: the slab card, then a card that sets the team's revenue
 * against its cost, then one for the cost ratio. The entries for both charts are made once from
 * the same members and handed down. A tap on a member in either chart ends in openMember, which
 * hands the member to the incentives model and changes the page.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { TeamMemberIncentive } from '../../context/events/incentives';
import { LineChart } from '../../lib/charts/entry_charts';
import { Legend } from '../../lib/charts/legend';
import { Formatter } from '../../lib/formatter';
import { sumOf } from '../../lib/money';
import { recordsIn } from '../../lib/values';
import { type EntryOf, memberEntries } from '../models/chart_entries';
import type { TeamIncentiveSummary } from '../models/incentive_records';
import { EntriesChart } from './entries_chart';
import { FigureHead } from './figure_head';
import { SlabCard } from './slab_card';

/**
 * The member goes to the model before the route changes, because the page that opens finds its
 * member in the model's active data.
 */
function openMember(member: TeamMemberIncentive): void {
  BUS.trigger(events.incentives.updateData, member);
  BUS.trigger(events.ui.route, '/incentives/employee_incentive');
}

/** What a manager's team brings in and costs, and what that pays the manager. */
export function RSM({ details }: { details: TeamIncentiveSummary }) {
  const { month, slab, slab_name, perc, incentive, bucket, cost_ratio, greeting_text } = details;
  // The later steps map over the members, so they need a list here even when `employees` is null
  // or absent.
  const members = recordsIn<TeamMemberIncentive>(details.employees);
  const entries = memberEntries(members);
  return (
    <>
      <h2 class="cards-head">{month}</h2>
      <SlabCard
        slab={slab}
        incentive={Formatter.groupedRupees(incentive)}
        name={
          <>
            {slab_name} <span class="row-date">({perc})</span>
          </>
        }
        greeting={greeting_text}
      >
        <p>
          Bucket: <b>₹ {Formatter.groupedRupees(bucket)}</b> <span class="row-date">(R - I)</span>
        </p>
        <p>
          Cost Ratio: <b>{cost_ratio}</b> <span class="row-date">(R / I)</span>
        </p>
      </SlabCard>
      <RevenueCard members={members} entries={entries.revenue} />
      <CostRatioCard ratio={cost_ratio} entries={entries.costRatio} />
    </>
  );
}

interface RevenueProps {
  members: readonly TeamMemberIncentive[];
  entries: readonly EntryOf<TeamMemberIncentive>[];
}

function RevenueCard({ members, entries }: RevenueProps) {
  // Salaries and expenses go into one flat list before they are added. Two members with 300 and
  // 50, and 200 and 0, give [300, 50, 200, 0] and an investment of 550.
  const investment = sumOf(members.flatMap(({ salary, expenses }) => [salary, expenses])).toNumber();
  const revenue = sumOf(members.map((member) => member.revenue)).toNumber();
  // A total of 0 yields false instead of a text, so the head is given no figure rather than "₹ 0".
  const rupees = (total: number) => total !== 0 && `₹ ${Formatter.groupedRupees(total)}`;
  return (
    <section class="card">
      <FigureHead title="Investment on Team(I):" style="bad" figure={rupees(investment)} />
      <FigureHead title="Revenue(R):" style="good" figure={rupees(revenue)} />
      <div class="card-body">
        {revenue === 0 ? (
          <p class="tip">No Revenue Yet!</p>
        ) : (
          <EntriesChart title="Revenue" entries={entries} none={false} onSelect={openMember} />
        )}
      </div>
    </section>
  );
}

interface CostRatioProps {
  ratio: TeamIncentiveSummary['cost_ratio'];
  entries: readonly EntryOf<TeamMemberIncentive>[];
}

/**
 * Number() lets a text such as "0.00" count as 0, and null or an absent ratio does too, so the tip
 * appears in place of the chart. A text that is no number becomes NaN, which differs from 0, and
 * the chart is drawn. In the line chart, entries with a value of 0 are marked inert.
 */
function CostRatioCard({ ratio, entries }: CostRatioProps) {
  // LineChart and Legend report the whole entry, while openMember wants the member, which the
  // entry keeps as its subject.
  const select = ({ subject }: EntryOf<TeamMemberIncentive>) => openMember(subject);
  return (
    <section class="card">
      <FigureHead title="Cost Ratio:" style="blue" figure={ratio} />
      <div class="card-body">
        {Number(ratio ?? 0) === 0 ? (
          <p class="tip">No Revenue Yet!</p>
        ) : (
          <>
            <LineChart
              title="Cost ratio"
              entries={entries.map((entry) => ({ ...entry, inert: entry.value === 0 }))}
              onSelect={select}
            />
            <Legend entries={entries} onSelect={select}>
              {({ label, text }) => (
                <b>
                  {label}: {text}
                </b>
              )}
            </Legend>
          </>
        )}
      </div>
    </section>
  );
}
