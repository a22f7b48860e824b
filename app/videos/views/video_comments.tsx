/*
 * Lists the comments on a video and offers a box for a new one. The text being written belongs to
 * the model: it comes in as `draft`, and each input goes back over the bus. Cancel and Ok are
 * there just while the draft has text.
 */
import { useRef } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { initials } from '../../lib/initials';
import { EmptyState } from '../../lib/views/empty_state';
import type { VideoComment } from '../models/video_record';
import './video_page.css';
import '../../lib/views/portrait.css';

/**
 * An empty text is how a draft is given up, which is what Cancel does.
 */
const write = (text: string) => BUS.trigger(events.videos.saveComment, text);

interface Props {
  comments: readonly VideoComment[];
  /** The comment being written. */
  draft: string;
}

/** What colleagues say about a video, and room for the user's own word. */
export function VideoComments({ comments, draft }: Props) {
  const box = useRef<HTMLTextAreaElement>(null);
  /** The buttons go with the text. Whoever pressed one by the keyboard goes on in the box. */
  const press =
    (act: () => void) =>
    ({ detail }: MouseEvent) => {
      // A click made by the keyboard has a `detail` of 0, one by the mouse counts from 1. The
      // focus moves before `act`, since that may empty the draft and remove the very button that
      // holds the focus.
      if (detail === 0) box.current?.focus();
      act();
    };
  // A comment without an id takes its place as key, such as `at 2` for the third.
  return (
    <section>
      <h2 class="group-head start">COMMENTS:</h2>
      {comments.length === 0 && <EmptyState>NO COMMENTS YET FOR THIS VIDEO!</EmptyState>}
      <ul>
        {comments.map((comment, place) => (
          <Comment key={comment.id ?? `at ${place}`} {...comment} />
        ))}
      </ul>
      <div class="block">
        <label class="box">
          <textarea
            ref={box}
            class="input"
            rows={3}
            placeholder="Add your comments here"
            value={draft}
            onInput={({ currentTarget }) => write(currentTarget.value)}
          />
        </label>
        {draft && (
          <div class="side-by-side card-lead">
            <button type="button" class="button quiet" onClick={press(() => write(''))}>
              Cancel
            </button>
            <button
              type="button"
              class="button"
              onClick={press(() => BUS.trigger(events.videos.submitComment))}
            >
              Ok
            </button>
          </div>
        )}
      </div>
    </section>
  );
}

const Comment = ({ name, time_ago: age, comment }: VideoComment) => (
  <li class="row">
    <span class="avatar" aria-hidden="true">
      {initials(name ?? '')}
    </span>
    <div class="contact-text">
      <p class="row-split">
        <b>{name}</b>
        <span class="row-date">{age}</span>
      </p>
      <p class="row-line wrap as-written">{comment}</p>
    </div>
  </li>
);
