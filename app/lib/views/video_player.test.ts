/*
 * Checks the filter that turns the player's numeric codes into reports, and the shortcut of the
 * script loader when the player is there already.
 */
import { expect, test, vi } from 'vitest';
import { watchProgress } from './video_player';
import { loadYouTube } from './youtube';

const [ENDED, PLAYING, PAUSED, BUFFERING, ABORTED] = [0, 1, 2, 3, 6];

// In the first case the leading 3 and the pauses are dropped, and so is the second PLAYING: only
// an end or an abort can follow playing.
test.each([
  ['pausing and buffering', [3, PLAYING, PAUSED, BUFFERING, PLAYING, ENDED], ['playing', 'ended']],
  ['watching again', [PLAYING, ENDED, PLAYING], ['playing', 'ended', 'playing']],
  ['leaving while it plays', [PLAYING, ABORTED, PLAYING], ['playing', 'aborted']],
  ['leaving after the end', [PLAYING, ENDED, ABORTED], ['playing', 'ended']],
  ['leaving before it starts', [ABORTED], []],
])('what counts as progress of a video: %s', (_case, codes, reported) => {
  const reports: string[] = [];
  const progress = watchProgress((state) => reports.push(state));
  for (const code of codes) progress(code);
  expect(reports).toEqual(reported);
});

test('a player that the page has already is not fetched again', async () => {
  const append = vi.spyOn(document.head, 'append');
  window.YT = { Player: vi.fn() };
  expect(await loadYouTube()).toBe(window.YT);
  expect(append).not.toHaveBeenCalled();
  window.YT = undefined;
});
