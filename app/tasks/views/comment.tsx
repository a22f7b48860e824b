import dayjs from 'dayjs';
import { classes } from '../../lib/views/classes';
import type { TaskNote } from '../models/records';
import { Star } from './star';

interface Props {
  comments: readonly TaskNote[];
  /** The signed-in user's name. His or her own comments stand on the right. */
  user: string;
}

export const Comment = ({ comments, user }: Props) => (
  <div class="chat bare">
    {comments.map(({ author, created_at, note }, place) => (
      <div key={place} class={classes('bubble', Boolean(user) && author === user && 'right')}>
        <p class="bubble-foot">
          <b>{author}</b> {timeOf(created_at)}
        </p>
        {linesIn(note).map((line, number) => (
          <Line key={number} line={line} />
        ))}
      </div>
    ))}
  </div>
);

const linesIn = (note: unknown): string[] =>
  [note].flat().filter((line): line is string => typeof line === 'string');

/** "5 Jun , 09:05" in this year, and "5 Jun 2020, 09:05" in any other. */
function timeOf(moment: TaskNote['created_at']): string {
  const time = dayjs(moment ?? Number.NaN);
  if (!time.isValid()) return '';
  return time.format(time.isSame(dayjs(), 'year') ? 'D MMM , HH:mm' : 'D MMM YYYY, HH:mm');
}

/** A rating among the comments is written out: "Rated *** star". */
function Line({ line }: { line: string }) {
  const first = line.indexOf('*');
  if (first < 0) return <p class="as-written">{line}</p>;
  const words = line.replaceAll('*', '').replace(/\bstar\b/g, '');
  const rating = Math.min(5, line.lastIndexOf('*') - first + 1);
  return (
    <p>
      {words.trim()} <Star rating={rating} noLabel />
    </p>
  );
}
