/*
 * Answers for the training videos: the list in two tabs or a single one, likes and comments,
 * sharing with a customer, and the clip that the internal ones play. Likes and comments change the
 * objects of the shared book directly, so the next listing shows them. Sharing only checks that
 * customer and video exist and answers with a message; it stores nothing.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { Hono } from 'hono';
import { findCustomer } from './customer_data';
import { signedIn } from './session';
import { pagesInTabs } from './tab_pages';
import { findVideo, videoBook } from './video_data';

/** Training videos: those on the video platform, and the maker's own. */
export const videos = new Hono();

videos.get('/vantro/lumora_videos.php', (c) => {
  // What is left in `asked` goes on to the paging as it came.
  const { id, search_text = '', tags, tab, ...asked } = c.req.query();
  // With an id the answer is one video and not a list, and the search and the tags are ignored.
  if (id) {
    const video = findVideo(id);
    return video ? c.json(video) : c.json({ message: 'This video is no longer there' }, 404);
  }
  // Tag ids come joined by commas. A video needs just one of them, but its title has to contain
  // the search text as well; an empty search text is in every title.
  const wanted = tags ? tags.split(',') : [];
  const found = videoBook.filter(
    (video) =>
      video.title.toLowerCase().includes(search_text.toLowerCase()) &&
      (wanted.length === 0 || video.tags.some((tag) => wanted.includes(tag.id))),
  );
  const page = pagesInTabs(asked, tab);
  // Both lists are divided from the same search result, and the counts are those before paging.
  const youtube = found.filter(({ video_type }) => !video_type);
  const internal = found.filter(({ video_type }) => video_type);
  return c.json({
    youtube_count: String(youtube.length),
    internal_count: internal.length,
    youtube_list: page('youtube', youtube),
    internal_list: page('internal', internal),
  });
});

/**
 * Numbers the answers to callers that bring no `tid` of their own: T1, T2 and so on, beginning
 * anew with each start.
 */
let transactions = 0;

videos.post('/vantro/update_video_status.php', async (c) => {
  const { video_id, tid, liked, commented } = await c.req.json();
  const video = findVideo(video_id);
  if (!video) return c.json({ message: 'This video is no longer there' }, 404);
  // A comment is answered at once with the entry as stored, so a like sent in the same request
  // isn't looked at.
  if (commented) {
    // The id is one more than there are comments: after two it is "3". Ids stay unique because
    // comments are never removed here.
    const comment = {
      id: String(video.comments.length + 1),
      name: signedIn(c).name,
      time_ago: 'just now',
      comment: String(commented),
    };
    video.comments.push(comment);
    return c.json(comment);
  }
  // Only a change counts: sending the same like twice moves the number once. Without a boolean,
  // nothing is changed.
  if (typeof liked === 'boolean' && liked !== video.liked) {
    video.liked = liked;
    video.liked_count += liked ? 1 : -1;
  }
  return c.json({ tid: tid ?? `T${++transactions}` });
});

videos.post('/vantro/share_video.php', async (c) => {
  const { cust_id, video_id } = await c.req.parseBody();
  const customer = findCustomer(String(cust_id));
  const video = findVideo(video_id);
  if (!customer || !video) return c.json({ message: 'There is no such customer or video' }, 404);
  return c.json({ message: `"${video.title}" is shared with ${customer.cust_name}` });
});

videos.get('/demo/clips/training.mp4', async (c) => {
  // The path starts from this module's own folder, so it doesn't matter where the process was
  // started.
  const clip = new Uint8Array(await readFile(join(import.meta.dirname, 'training.mp4')));
  return c.body(clip, 200, { 'content-type': 'video/mp4' });
});
