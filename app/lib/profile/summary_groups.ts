import type { SummaryItem } from '../state_machine/types';
import { recordsIn } from '../values';

export interface SummaryGroup {
  /** Heads the group; what stands by itself has none. */
  readonly tag?: string;
  readonly items: SummaryItem[];
}

/** What a tab shows, or all: each tag where it comes first, with all that carries it, also from other tabs. */
export function summaryGroups(summary: unknown, tab?: string): SummaryGroup[] {
  const all = recordsIn<SummaryItem>(summary);
  const groups: SummaryGroup[] = [];
  for (const item of all.filter((candidate) => tab === undefined || candidate.tab === tab)) {
    const { tag } = item;
    const last = groups.at(-1);
    if (!tag && last && !last.tag) last.items.push(item);
    else if (!tag) groups.push({ items: [item] });
    else if (!groups.some((group) => group.tag === tag)) {
      groups.push({ tag, items: all.filter((other) => other.tag === tag) });
    }
  }
  return groups;
}
