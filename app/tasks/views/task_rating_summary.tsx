import { Star as StarIcon } from 'lucide-preact';
import { isSameId } from '../../lib/forms/choices';
import { recordsIn } from '../../lib/values';
import {
  asksForRating,
  type IdLabel,
  NOBODY,
  type TaskRatingEntry,
  type TaskRecord,
} from '../models/records';
import { Star } from './star';

interface Props {
  task: TaskRecord;
  canRate: boolean;
  enableRating: () => void;
  /** The id of the signed-in user. */
  currentUser: number;
}

/** What others say of a task, and the way to rate it for those who have a part in it. */
export function TaskRatingSummary({ task, canRate, enableRating, currentUser }: Props) {
  const ratings = recordsIn<TaskRatingEntry>(task.ratings);
  const offersRating = canRate && hasPartIn(task, currentUser);
  // Who has finished a task without rating it can still do so.
  const isToBeRated = offersRating && asksForRating(task.status?.id ?? null);
  if (ratings.length === 0 && !isToBeRated) return null;
  return (
    <section class="card">
      <div class="card-head">
        <h2 class="card-title">Rating</h2>
        {offersRating && (
          <button type="button" class="more" onClick={enableRating}>
            <StarIcon />
            Rate this task
          </button>
        )}
      </div>
      {ratings.length > 0 && (
        <ul class="card-body">
          {ratings.map((entry, place) => (
            <GivenRating key={place} {...entry} />
          ))}
        </ul>
      )}
    </section>
  );
}

function hasPartIn({ assigned_to_ids, mentor_id, owner, assessed_by }: TaskRecord, user: number): boolean {
  const people = [...recordsIn<IdLabel>(assigned_to_ids), mentor_id, owner, assessed_by];
  return user !== NOBODY && people.some((person) => isSameId(person?.id, user));
}

const GivenRating = ({ user, rating, comments }: TaskRatingEntry) => (
  <li class="contact">
    <div class="contact-text">
      <div class="row-split">
        <b>{user?.userName}</b>
        <Star rating={rating ?? 0} />
      </div>
      {comments && <p class="row-line wrap as-written">{comments}</p>}
    </div>
  </li>
);
