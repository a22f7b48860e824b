/*
 * Draws the page of one team member: a card with the member's own figures, then the cards of
 * earnings and deductions. The member is looked up in the dashboard's active data, and one record
 * feeds all the cards. If there is no such member, a page that leads back to the incentives takes
 * their place.
 */
import { User } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { TeamMemberIncentive } from '../../context/events/incentives';
import { Formatter } from '../../lib/formatter';
import { LatestReleasesHeader } from '../../lib/views/latest_releases_header';
import { NoRecord } from '../../lib/views/no_record';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import { chosenMember } from '../models/chosen_entry';
import type { IncentiveDashboardState } from '../models/incentive_dashboard';
import { ItemCards } from './item_cards';
import { slabStyle } from './slab_style';

/** What one member of a manager's team brings in and costs. */
export function MemberIncentive({ data }: { data: IncentiveDashboardState }) {
  // The callback puts a record back into the incentives model with updateData, the same event that
  // a tap on a member in the manager's view triggers.
  const member = useRecordOfPage({ subject: chosenMember(data.activeData) }, (before) =>
    BUS.trigger(events.incentives.updateData, before),
  );
  // MemberCard takes the record apart without a check, so this has to return before it is drawn.
  if (!member) {
    return (
      <NoRecord
        title="Employee"
        icon={User}
        missing="employee"
        listAddress="/incentives/home"
        wayOut="Show the incentives"
      />
    );
  }
  return (
    <>
      <LatestReleasesHeader title="Employee" />
      <main class="page cards">
        <MemberCard member={member} />
        <ItemCards details={member} />
      </main>
    </>
  );
}

const MemberCard = ({ member }: { member: TeamMemberIncentive }) => {
  // Revenue, salary and expenses may be null or absent and are then written as 0 rupees. The sales
  // ratio is shown just as it came.
  const { emp_name: name, slab, sales_ratio, revenue, salary, expenses } = member;
  return (
    <section class={`card slab member ${slabStyle(slab)}`}>
      <div class="slab-head">
        <span class="row-icon">
          <User />
        </span>
        <p class="slab-amount">{sales_ratio}</p>
        <b class="caps">{name}</b>
      </div>
      <p>
        Revenue: <b class="good">₹{Formatter.wholeRupees(revenue ?? 0)}</b>{' '}
        <span class="row-date">(E - D)</span>
      </p>
      <p>
        Salary: <b class="bad">₹{Formatter.wholeRupees(salary ?? 0)}</b>
      </p>
      <p>
        Expenses: <b class="bad">₹{Formatter.wholeRupees(expenses ?? 0)}</b>
      </p>
    </section>
  );
};
