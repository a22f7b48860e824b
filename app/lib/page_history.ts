/**
 * What is open over a page has an entry of its own in the history, at the page's address, so that going back closes
 * it and stays on the page. The entry is spare once all is closed: the next page takes its place, and going back
 * passes over it. So neighbouring entries of one address are one page.
 */
const SPARE = { spare: true };

const whereWeAre = () => ({ address: location.href, spare: isOnSpareEntry() });

export const isOnSpareEntry = (): boolean => history.state?.spare === true;

let here = whereWeAre();
/** Runs at the end of a move that the app makes itself. */
let arrive: (() => void) | undefined;

export function addSpareEntry(): void {
  if (!isOnSpareEntry()) history.pushState(SPARE, '');
  here = whereWeAre();
}

/** Has the user's own step back from a spare entry to its page told to the given handler. */
export function onSpareEntryLeft(handle: () => void): void {
  window.addEventListener('popstate', () => {
    const before = here;
    const arrived = arrive;
    here = whereWeAre();
    arrive = undefined;
    if (arrived) arrived();
    else if (before.spare && !here.spare && before.address === here.address) handle();
  });
}

/** Moves through entries that are known to exist. */
export function travel(entries: number, arrived: () => void = () => {}): void {
  arrive = arrived;
  history.go(entries);
}

/** Shows an address in place of the current page, which then is no longer in the history. */
export function replacePage(address: string): void {
  const replace = () => location.replace(address);
  if (isOnSpareEntry()) travel(-1, replace);
  else replace();
}

export interface EarlierPage {
  readonly address: string | null;
  /** How many entries of the history lead there. It is negative. */
  readonly entries: number;
}

/** The pages before this one, the latest last. Older browsers don't tell. */
export function pagesBefore(): EarlierPage[] | undefined {
  const { navigation } = window;
  const current = navigation?.currentEntry;
  if (!navigation || !current) return undefined;
  const entries = navigation.entries().slice(0, current.index + 1);
  return entries
    .filter(({ url }, index) => index < current.index && url !== entries[index + 1]?.url)
    .map(({ url, index }) => ({ address: url, entries: index - current.index }));
}
