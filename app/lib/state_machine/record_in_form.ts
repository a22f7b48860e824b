import { readList, windowStorage } from '../storage';

const KEY = 'forms.pages_of_records';

const pagesOfRecords = () => readList<string>(windowStorage, KEY);

/**
 * Notes whether the form is about a record. Many pages of forms don't tell that by their address, which is the same
 * for a new entry. A form can be opened just before its page.
 */
export function noteRecordInForm(id: string | null | undefined): void {
  queueMicrotask(() => {
    const page = location.hash;
    const others = pagesOfRecords().filter((other) => other !== page);
    windowStorage.setItem(KEY, JSON.stringify(id ? [...others, page] : others));
  });
}

/**
 * Whether the page was last the form of a record that nobody has in hand any more, as after a restart. In its place
 * there must not be a new entry that looks like it.
 */
export const isRecordLost = (): boolean => pagesOfRecords().includes(location.hash);
