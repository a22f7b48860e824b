import { perUser } from '../context/present_user';
import { windowStorage } from '../context/window_storage';
import { readList } from './storage';

/** A record that a page shows, or whose form it holds. */
export interface RecordOfPage {
  /** As JSON, so that it can be kept and compared. */
  readonly subject: string;
  /** Tells the form, and the record that it is open for, from all others. */
  readonly about: string;
}

/**
 * The history in pages. Some of its entries stand over a page and are none themselves:
 *
 * - What is open over a page has an entry of its own, at the page's address, so that going back closes it and stays
 *   on the page. Once all is closed, it is spare.
 * - An action sheet has an address, too. Back from a form that it led to, there is only the list to be seen.
 *
 * The next page takes the place of such an entry, and going back from there passes over the page below.
 */
interface Entry {
  /** Tells the page from all others, also from those at its address. What stands over it has the same. */
  readonly page: string;
  /** It was opened for a record. The address alone leads to another page. */
  readonly isForRecord?: true;
  /** The address of the page that the entry stands over. */
  readonly over?: string;
  /** The entries before this one, the latest last. Most phones don't tell them. */
  readonly trail: readonly Addressed[];
  /** How many entries there are before this one. Of a long history, the trail has the last ones alone. */
  readonly depth: number;
}

type Addressed = Pick<Entry, 'page'> & { readonly address: string };

const LONGEST_TRAIL = 50;

const newPage = () => ({ page: String(Math.random()) });

const firstEntry = (): Entry => ({ ...newPage(), trail: [], depth: 0 });

const whereWeAre = () => ({
  ...firstEntry(),
  ...(history.state as Entry | null),
  address: location.href,
});

let here: Entry & Addressed = whereWeAre();
/** Runs at the end of a move that the app makes itself. */
let arrive: (() => void) | undefined;

const afterHere = (): Entry => {
  const { page, address, trail, depth } = here;
  return { ...newPage(), trail: [...trail, { page, address }].slice(-LONGEST_TRAIL), depth: depth + 1 };
};

const inPlaceOfHere = (): Entry => ({ ...newPage(), trail: here.trail, depth: here.depth });

/** Every entry is written here. */
function write(way: 'pushState' | 'replaceState', entry: Entry, address?: string): void {
  history[way](entry, '', address);
  here = whereWeAre();
}

const note = (entry: Entry): void => write('replaceState', entry);

if (!history.state) note(inPlaceOfHere());

/** Tells the present page from all others. */
export const presentPlace = (): string => here.page;

const RECORDS = 'pages.records';

/**
 * What pages are about where their addresses don't say so, those of the latest pages last. They are beside the history,
 * since a page has several entries there, of which only the present one can be written.
 */
const records = perUser(
  () => new Map(readList<[page: string, record: RecordOfPage]>(windowStorage, RECORDS)),
);

/** What the present page is about, also after a restart, but not for another user. */
export const recordOfPage = (): RecordOfPage | undefined => records().get(here.page);

function keep(page: string, record: RecordOfPage): void {
  const kept = records();
  kept.delete(page);
  kept.set(page, record);
  for (const oldest of [...kept.keys()].slice(0, -LONGEST_TRAIL)) kept.delete(oldest);
  windowStorage.setItem(RECORDS, JSON.stringify([...kept]));
}

/** Keeps with a page what it is about, for whoever comes back to it. It may still be drawn when the next one is there. */
export function keepWithPage(place: string, record: RecordOfPage): void {
  if (place === here.page) keep(place, record);
}

/** Gives the current page its address, without another page being shown. */
export const addressPage = (address: string): void => write('replaceState', history.state, address);

/**
 * The user has gone back and done nothing since. Browsers take an app that adds an entry then for a trap, and the next step
 * back leads out of it.
 */
let isUntouched = false;
const touch = () => {
  isUntouched = false;
};
for (const act of ['pointerup', 'keydown']) window.addEventListener(act, touch, true);

/** For what has opened over the page. */
export function addEntryOver(): void {
  const { page, isForRecord, address, over } = here;
  if (!over && !isUntouched) write('pushState', { ...afterHere(), page, isForRecord, over: address });
}

/** For what is still open over the page after a step back from there. */
export const returnToEntryOver = (): void => travel(1);

/** Says that there is nothing to be seen here but the page before, where the address is that one. */
export function standOver(address: string): void {
  const { trail, over } = here;
  const before = trail.at(-1);
  if (!over && before?.address === address) note({ ...inPlaceOfHere(), page: before.page, over: address });
}

let hasReturned = false;

/** Whether the user came to the present page by going back. */
export const isReturn = (): boolean => hasReturned;

/** Has the user's own step back onto the page below told to the given handler. */
export function onBackToPage(handle: () => void): void {
  window.addEventListener('popstate', () => {
    const { over, page, address } = here;
    const arrived = arrive;
    arrive = undefined;
    const entry = history.state as Entry | null;
    const isKnown = entry !== null;
    hasReturned = isKnown;
    isUntouched = isKnown && !arrived;
    // A link, or an address that was typed in, leads to an entry that holds nothing yet.
    note(entry ?? afterHere());
    if (arrived) arrived();
    else if (isKnown && over === here.address && !here.over) handle();
    // As with any other page, whoever waits for the user to go back hears of that first.
    if (page !== here.page && address === here.address) setTimeout(tellOfPage);
  });
}

/**
 * Runs once the user has gone back to a page before the one that is open when the present event has been dealt with.
 * Gives a function that calls it off.
 */
export function onceGoneBack(handle: () => void): () => void {
  let depth = 0;
  queueMicrotask(() => {
    // After a restart, what was open over the page is gone, and its entry is still there.
    depth = here.over ? here.depth - 1 : here.depth;
  });
  const follow = () => {
    const entry = history.state as Entry | null;
    if (!entry || entry.depth >= depth) return;
    callOff();
    handle();
  };
  const callOff = () => window.removeEventListener('popstate', follow);
  window.addEventListener('popstate', follow);
  return callOff;
}

/** Shows a page after the current one. */
export function showPage(address: string): void {
  const { over, isForRecord } = here;
  if (beginning) replacePage(address);
  else if (address === location.href) {
    if (!over || (over === address && !isForRecord)) return;
    // It has something to show again, and so is a page again.
    note(inPlaceOfHere());
    tellOfPage();
  } else if (over === address) {
    travel(-1);
  } else if (over) {
    const next = inPlaceOfHere();
    location.replace(address);
    note(next);
  } else {
    const next = afterHere();
    location.assign(address);
    note(next);
  }
}

/** Shows a page after the current one for a record that its address doesn't name, even if the current one is there. */
export function showRecord(address: string, record: RecordOfPage): void {
  if (here.over) write('replaceState', { ...inPlaceOfHere(), isForRecord: true }, address);
  else write('pushState', { ...afterHere(), isForRecord: true }, address);
  keep(here.page, record);
  tellOfPage();
}

/** The browser itself tells of no other page at the same address. */
const tellOfPage = (): boolean => window.dispatchEvent(new HashChangeEvent('hashchange'));

/** Shows a page in place of the current one, which then is no longer in the history. */
export function replacePage(address: string): void {
  if (beginning) beginning = address;
  if (beginning || address === location.href) return;
  const replace = () => {
    const next = inPlaceOfHere();
    location.replace(address);
    note(next);
  };
  if (here.over) travel(-1, replace);
  else replace();
}

/** The page that a new history leads to as soon as the last one is left. */
let beginning: string | undefined;

/**
 * Has the history begin anew for another user: no way leads to any page of the last one. Before the current page there is
 * only the bare address, which leads home.
 */
export function beginHistory(): void {
  // Whoever moves in the history while the app still loads breaks that off.
  if (document.readyState !== 'complete') {
    window.addEventListener('load', beginHistory, { once: true });
    return;
  }
  const { address, depth } = here;
  if (depth === 0) return;
  // Browsers drop the oldest entries. At the end of the history, its length tells how many there still are.
  write('pushState', firstEntry());
  const entries = Math.min(depth + 1, history.length - 1);
  beginning = address;
  travel(-entries, () => {
    const page = beginning;
    beginning = undefined;
    write('replaceState', firstEntry(), '#');
    write('pushState', afterHere(), page);
    tellOfPage();
  });
}

function travel(entries: number, arrived: () => void = () => {}): void {
  arrive = arrived;
  history.go(entries);
}

/** The pages before this one, the latest first. */
export function pagesBefore(): { place: string; address: string; show: () => void }[] {
  const { trail } = here;
  return trail
    .map(({ page, address }, index) => ({ place: page, address, show: () => travel(index - trail.length) }))
    .filter((_, index) => trail[index]?.page !== (trail[index + 1] ?? here).page)
    .reverse();
}
