import { useLayoutEffect, useMemo } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { routingState } from '../../routes';
import { keepWithPage, type RecordOfPage, recordOfPage } from '../page_history';
import { isDone } from '../state_machine/done_forms';

/** A record as a feature has it in hand. The state of a form says besides which form is open for it. */
interface InHand<Subject> {
  readonly subject: Subject | null;
  readonly about?: string;
}

/**
 * Gives the record that the page is about, and keeps it with the page as if it stood in its address. Whoever comes back
 * to the page, or restarts the app on it, finds that one, whatever the feature had in hand since: `open` takes it in
 * hand once more. Null if there is none, or if a form was about it and that is done.
 *
 *     const video = useRecordOfPage({ subject: id }, (id) => BUS.trigger(videos.prepareVideo, id));
 *
 * A page that is also reached by its address alone can `begin` something new then.
 */
export function useRecordOfPage<Subject>(
  inHand: InHand<Subject> | undefined,
  open: (subject: Subject) => void,
  begin?: () => void,
): Subject | null {
  const { subject = null, about = '' } = inHand ?? {};
  const isThere = useBelongsToPage(subject, about, (before) => {
    if (before && !isDone(before.about)) open(JSON.parse(before.subject));
    else if (!before && subject === null) begin?.();
  });
  return isThere ? subject : null;
}

/** Has a page open its form to which nothing leads but its address: the one that was there, or else a new one. */
export function useFormOfPage(form: InHand<unknown> | undefined, open: (() => void) | undefined): void {
  const { place } = routingState;
  useLayoutEffect(() => open?.(), [place]);
  useKeptForm(open && form);
}

/** Keeps with the page which form it shows, for whoever is led away from it and back. */
export function useKeptForm({ about = '' }: Pick<InHand<unknown>, 'about'> = {}): void {
  const { place } = routingState;
  useLayoutEffect(() => {
    if (about) keepWithPage(place, { subject: '', about });
  }, [place, about]);
}

/**
 * Tells whether what is in hand belongs to the page. `arrive` runs where the user comes to a page that isn't known yet,
 * or that was about something else.
 */
function useBelongsToPage(
  inHand: unknown,
  about: string,
  arrive: (before: RecordOfPage | undefined) => void,
): boolean {
  const { place } = routingState;
  const subject = useMemo(() => JSON.stringify(inHand), [inHand]);
  const arrival = useMemo(() => {
    const before = recordOfPage();
    const isAnother =
      before && (before.about !== about || before.subject !== subject || isDone(before.about));
    return { before, isAnother, subject, about };
  }, [place]);
  // What was in hand when the user came stays there until something else is.
  const isThere = !arrival.isAnother || arrival.subject !== subject || arrival.about !== about;
  useLayoutEffect(() => {
    const { before, isAnother } = arrival;
    if (!before || isAnother) arrive(before);
    else if (about) BUS.trigger(events.forms.shown, about);
  }, [arrival]);
  useLayoutEffect(() => {
    if (inHand !== null && isThere) keepWithPage(place, { subject, about });
  }, [place, subject, about, isThere]);
  return isThere;
}
