/*
 * Makes up the training videos that the video routes list, search and change. A video follows from
 * its number and from whether it is internal: the number picks the lesson, and its remainders
 * decide on tags, likes and comments, so that the lists hold full entries as well as bare ones.
 * The book is shared and can be written to, and likes and comments that users send are stored in
 * its objects until the process ends.
 */
import { timeOn } from './days';
import { masterLists } from './master_lists';

interface Comment {
  id: string;
  name: string;
  time_ago: string;
  comment: string;
}

export interface Video {
  video_id: string;
  video_link: string;
  thumb_img: string;
  title: string;
  description: string;
  /**
   * May be empty, as it is for number 6 of both kinds.
   */
  published_datetime: string;
  /**
   * The listing divides the videos by this: an empty text puts one among the public ones.
   */
  video_type: '' | 'private';
  tags: { id: string; name: string }[];
  liked: boolean;
  liked_count: number;
  viewed_count: number;
  comments: Comment[];
}

/**
 * `video` goes round this list, so its length, nine, also decides where the second parts begin.
 * One description is empty and one is long.
 */
const LESSONS = [
  ['GST returns in ten minutes', 'Sales register, purchase register and the summary'],
  ['Barcode billing on two counters', 'Set up printers and scanners'],
  ['Stock by rack', 'Find every item of a godown within seconds'],
  ['E-way bills for branch transfers', 'When they are needed, how to print them'],
  ['First day in a new shop', 'From the items to the first bill'],
  ['Collect payments by UPI', 'QR code on the bill and on the counter'],
  ['Schemes and discounts', ''],
  ['Expiry dates in a pharmacy', 'Return near-expiry strips to the distributor in time'],
  [
    'Credit notes without tears',
    'Anjali shows the sales register, the purchase register and the summary, and how to correct a wrong rate ' +
      'before the return is filed. For shops with one or more branches, and for accountants who look after several ' +
      'of them at once.',
  ],
] as const;

const tags = masterLists.video_tags ?? [];
/** One that was taken out of the master lists since. */
const RETIRED = { id: '91', name: 'Festival Offers' };

/**
 * A pattern to copy from. No video may hold this array itself, because new comments are pushed
 * into a video's own list.
 */
const comments: Comment[] = [
  {
    id: '1',
    name: 'Rohit Kulkarni',
    time_ago: '2 hours ago',
    comment: 'The part on wrong rates helped at Chellam Stores today.',
  },
  { id: '2', name: 'Sneha Iyer', time_ago: '3 days ago', comment: 'Please add one on credit notes.' },
];

/**
 * The ids of the two kinds stay apart as long as there are fewer than 400 public ones: these begin
 * at 300, the internal ones at 700.
 */
function video(number: number, isInternal: boolean): Video {
  const [title, description] = LESSONS[number % LESSONS.length] ?? LESSONS[0];
  // The first nine are series 0 and keep the bare title. Number 10 is series 1 with the second
  // lesson: "Barcode billing on two counters, part 2".
  const series = Math.floor(number / LESSONS.length);
  // Some numbers stand for special cases: 1 also gets the retired tag, 2 has no views, and 6 has
  // neither date nor tags. Internal videos with an even number get comments, cloned so that a
  // comment on one doesn't turn up under the others.
  return {
    video_id: String((isInternal ? 700 : 300) + number),
    video_link: isInternal ? '/demo/clips/training.mp4' : `https://youtu.be/tallis-${number}`,
    thumb_img: isInternal ? `/demo/pictures/${number}` : '',
    title: series ? `${title}, part ${series + 1}` : title,
    description,
    published_datetime: number === 6 ? '' : timeOn(-4 - number * 6, '16:30'),
    video_type: isInternal ? 'private' : '',
    tags: [
      ...tags.filter((_, place) => number % 7 !== 6 && (number + place) % 3 === 0),
      ...(number === 1 ? [RETIRED] : []),
    ],
    liked: number % 4 === 0,
    liked_count: 38 - (number % 30),
    viewed_count: number === 2 ? 0 : 214 - number,
    comments: isInternal && number % 2 === 0 ? structuredClone(comments) : [],
  };
}

/** 45 videos, the latest first. */
export const videoBook: Video[] = [
  ...Array.from({ length: 24 }, (_, number) => video(number, false)),
  ...Array.from({ length: 21 }, (_, number) => video(number, true)),
];

/**
 * The id is made a text first, so 300 and "300" find the same video. A missing id becomes
 * "undefined" and finds none.
 */
export const findVideo = (id: unknown): Video | undefined =>
  videoBook.find(({ video_id }) => video_id === String(id));
