/*
 * Offers a handle that opens a drawer with the inferences. Whether the drawer is open is the only
 * state kept here; the items and the flags for loading and failure come in as props. Each tap on
 * the handle triggers the request, so nothing is asked for here until somebody wants to see it.
 */
import { ChevronUp, Lightbulb, ThumbsDown, ThumbsUp } from 'lucide-preact';
import { useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { Loader } from '../../lib/views/loader';
import { MoreDetails } from '../../lib/views/more_details';
import { RetryNote } from '../../lib/views/retry_note';
import type { InferenceRecord, ReportListState } from '../models/report_list';

/**
 * Shared by the handle and the retry note.
 */
const load = () => BUS.trigger(events.daily_reports.inferences);
const TITLE = 'Inferences of the month';

interface Props {
  inferences: ReportListState<InferenceRecord>;
}

/** The handle at the lower edge, and the drawer with what the month's figures mean. */
export function InferencePage({ inferences: { items, loading, failed } }: Props) {
  const [isOpen, setOpen] = useState(false);
  const open = () => {
    setOpen(true);
    load();
  };
  // Items from before are hidden while new ones load, but stay below the retry note after a
  // failure. The text about none needs an empty list: items that are not there yet show neither
  // text nor rows.
  return (
    <>
      <button type="button" class="inferences-handle" aria-expanded={isOpen} onClick={open}>
        <Lightbulb />
        {TITLE}
        <ChevronUp />
      </button>
      {isOpen && (
        <MoreDetails title={TITLE} actions={[]} closeHandler={() => setOpen(false)}>
          {loading && <Loader />}
          {failed && <RetryNote retry={load} />}
          {!loading && !failed && items?.length === 0 && <p class="blank">No Inferences made yet!</p>}
          {!loading && (
            <ul>
              {items?.map((inference, place) => (
                <Inference key={place} {...inference} />
              ))}
            </ul>
          )}
        </MoreDetails>
      )}
    </>
  );
}

/**
 * A status other than good or bad gets no icon, just the title and the description.
 */
const Inference = ({ status, title, description }: InferenceRecord) => (
  <li class="inference">
    {status === 'good' && <ThumbsUp class="good" role="img" aria-label="Good" />}
    {status === 'bad' && <ThumbsDown class="bad" role="img" aria-label="Bad" />}
    <div>
      <h3>{title}</h3>
      <p>{description}</p>
    </div>
  </li>
);
