/*
 * Makes up a fixed set of prospects and sums them up on cards with bars. Cards and bars are both a
 * label with a test, so one prospect can count on several cards. Each query first narrows the
 * prospects to a tab and a span of days; the cards then count what their tests accept, and the
 * list behind a card applies the same tests, so the two agree.
 */
import type { CardCustomer } from '../app/context/events/pd_activities';
import type { PipelineCard, PipelineTab } from '../app/context/events/pipeline_summary';
import { Formatter } from '../app/lib/formatter';
import { customers } from './customer_data';
import { daysFromNow } from './days';
import { pick } from './pick';

/** Somebody who may buy, and how far that has come. */
interface Prospect extends CardCustomer {
  tab: PipelineTab;
  stage: string;
  /** Days since the first enquiry. */
  age: number;
  /**
   * In rupees, from 4,500 to 18,500 in steps of 1,750.
   */
  worth: number;
}

/** Some of the prospects: those of a card, or of one of its bars. */
interface Part {
  id: string;
  label: string;
  holds: (prospect: Prospect) => boolean;
}

interface Card extends Part {
  bars: readonly Part[];
  /** It tells what they are worth in place of their number. */
  inRupees?: boolean;
}

/** The tab, and the days of the first enquiries. */
type Query = Partial<Record<'purpose' | 'window' | 'from_date' | 'to_date' | 'card' | 'bar', string>>;

/** How many prospects each tab has. */
export const COUNTS: Readonly<Record<PipelineTab, number>> = { independent: 90, hq: 64, partner: 17 };

function prospect(tab: PipelineTab, number: number): Prospect {
  // Demo stands twice in the list, so about half of the prospects are at that stage.
  const stage = pick(['Demo', 'Quotation', 'Demo', 'Enquiry'], number);
  return {
    ...pick(customers, number + COUNTS[tab]),
    id: `${tab}-${number}`,
    tab,
    stage,
    age: (number * 7) % 60,
    worth: 4500 + (number % 9) * 1750,
    message: `${stage} stage`,
  };
}

const prospects = (Object.keys(COUNTS) as PipelineTab[]).flatMap((tab) =>
  Array.from({ length: COUNTS[tab] }, (_, number) => prospect(tab, number)),
);

/**
 * The test compares the stage with the label given here, not with the id. Cards may replace the
 * label afterwards, as "Demo stage" does, because the test keeps the one it was made with.
 */
const atStage = (id: string, label: string): Part => ({ id, label, holds: ({ stage }) => stage === label });
/**
 * Both ends belong to the range, so the next one has to start a day later: age 7 is "This week",
 * age 8 is "Two weeks".
 */
const ofAge = (id: string, label: string, from: number, to: number): Part => ({
  id,
  label,
  holds: ({ age }) => from <= age && age <= to,
});

const BY_STAGE = [atStage('1', 'Enquiry'), atStage('2', 'Demo'), atStage('3', 'Quotation')];
const BY_AGE = [
  ofAge('1', 'Today', 0, 0),
  ofAge('2', 'This week', 1, 7),
  ofAge('3', 'Two weeks', 8, 14),
  ofAge('4', 'Month', 15, 31),
  ofAge('5', 'Older', 32, Number.POSITIVE_INFINITY),
];

const everybody = () => true;

/**
 * No prospect is made with the stage "Lost", so that card shows 0.
 */
const CARDS: readonly Card[] = [
  { id: '1', label: 'Total', holds: everybody, bars: BY_STAGE },
  { ...atStage('2', 'Demo'), label: 'Demo stage', bars: BY_AGE },
  { ...atStage('3', 'Quotation'), label: 'Quotation stage', bars: BY_AGE },
  { id: '4', label: 'Expected value', holds: everybody, bars: BY_STAGE, inRupees: true },
  { ...atStage('5', 'Lost'), label: 'Lost to others', bars: [] },
];

function inWindow({ purpose, window, from_date = '', to_date }: Query): Prospect[] {
  const today = daysFromNow(0);
  // Dates such as "2025-03-05" sort as text in the order of time. The month to date starts at
  // "2025-03-01" for that day; otherwise an empty start sorts before every date and "9999" after
  // them, which leaves that side open.
  const [first, last] =
    window === 'mtd' ? [today.replace(/..$/, '01'), today] : [from_date, to_date || '9999'];
  // Ages are fixed and days are worked out from today, so the prospects' enquiry dates move along
  // with the calendar.
  return prospects.filter(({ tab, age }) => {
    const day = daysFromNow(-age);
    return tab === purpose && first <= day && day <= last;
  });
}

export function cardsFor(query: Query): PipelineCard[] {
  const found = inWindow(query);
  return CARDS.map(({ id, label, holds, bars, inRupees }) => {
    const held = found.filter(holds);
    // Used for the card and its bars alike, so that both tell rupees or both tell numbers.
    const figureOf = (some: Prospect[]) =>
      inRupees ? some.reduce((sum, { worth }) => sum + worth, 0) : some.length;
    return {
      id,
      text: inRupees ? `₹${Formatter.groupedRupees(figureOf(held))}` : String(held.length),
      summary: label,
      items: bars.map((bar) => ({ id: bar.id, label: bar.label, value: figureOf(held.filter(bar.holds)) })),
    };
  });
}

/** The prospects of a card, or of one of its bars. */
export function prospectsFor(query: Query): Prospect[] {
  const card = CARDS.find(({ id }) => id === query.card);
  // An unknown or absent bar gives the whole card, an unknown card gives nobody. Card "2" with bar
  // "2" gives the prospects at the demo stage that are 1 to 7 days old.
  const bar = card?.bars.find(({ id }) => id === query.bar);
  return card ? inWindow(query).filter((each) => card.holds(each) && (bar?.holds(each) ?? true)) : [];
}
