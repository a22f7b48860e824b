import type { IncentiveItem, TeamMemberIncentive } from '../../context/events/incentives';
import type { ChartEntry } from '../../lib/charts/entries';
import { Formatter } from '../../lib/formatter';
import { amountOf } from '../../lib/money';

/** An entry of a chart and its legend, with what it stands for. */
export interface EntryOf<Subject> extends ChartEntry {
  readonly subject: Subject;
}

const ITEM_COLORS = 11;
const MEMBER_COLORS = 10;

/** An amount for a chart to draw. No amount is 0. */
const drawn = (amount: unknown): number => amountOf(amount)?.toNumber() ?? 0;

/** The largest first. Of equal ones the later comes first. */
const ranked = <Subject>(subjects: readonly Subject[], amount: (subject: Subject) => unknown): Subject[] =>
  [...subjects].reverse().sort((one, other) => drawn(amount(other)) - drawn(amount(one)));

/**
 * Earnings or deductions, the latter with the colours from the last. Items of 0 are left out, but have a colour, so
 * that the others keep theirs from month to month.
 */
export const itemEntries = (
  items: readonly IncentiveItem[],
  { reversed }: { reversed: boolean },
): EntryOf<IncentiveItem>[] =>
  ranked(items, ({ amount }) => amount)
    .map((item, place) => {
      const value = drawn(item.amount);
      const color = place % ITEM_COLORS;
      return {
        subject: item,
        label: item.label,
        value,
        text: Formatter.wholeRupees(value),
        color: reversed ? ITEM_COLORS - 1 - color : color,
        inert: !item.clickable,
      };
    })
    .filter(({ value }) => value !== 0);

/** The members of a team by what they bring in, and by what they bring in for what they cost. */
export function memberEntries(members: readonly TeamMemberIncentive[]) {
  const byRevenue = ranked(members, ({ revenue }) => revenue).map((member, place) => ({
    subject: member,
    label: member.emp_name,
    color: place % MEMBER_COLORS,
  }));
  return {
    revenue: byRevenue.map((entry): EntryOf<TeamMemberIncentive> => {
      const value = drawn(entry.subject.revenue);
      return { ...entry, value, text: Formatter.groupedRupees(value) };
    }),
    costRatio: byRevenue.map((entry): EntryOf<TeamMemberIncentive> => {
      const ratio = entry.subject.sales_ratio;
      return { ...entry, value: drawn(ratio), text: String(ratio ?? '') };
    }),
  };
}

/** A loss is no part of what was earned, so the legend alone tells of it. */
export const partsOfWhole = <Entry extends ChartEntry>(entries: readonly Entry[]): Entry[] =>
  entries.filter(({ value }) => value > 0);
