/*
 * Draws whole transcripts into a detached element and checks the text that comes out, so that
 * decoding, notices and dates are tested together. The helper show puts a fixed opening before the
 * given lines, while showTranscript takes the raw data and so can also be given a record with
 * gaps. The last test goes on to click the buttons of a sent file, with fetch and window.open
 * replaced.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { PastChat } from '../../../lib/customers/detail_groups';
import { Transcript } from './chat_transcript';

/**
 * Months count from 0, so this is 4 March 2026, and 15:05:09 reads 3:05:09 in the patterns of the
 * foot.
 */
const START = new Date(2026, 2, 4, 15, 5, 9).getTime();
const OPENING = {
  question: 'Tax &lt;b&gt; &amp; returns?',
  visitor_name: 'Farida',
  chatinitiated_time: START,
};

const show = (...lines: (Record<string, unknown> | null)[]) => showTranscript([OPENING, ...lines]);

function showTranscript(data: unknown) {
  const page = document.createElement('div');
  const chat = { chat_id: 'chat-1', chat_transcript: { data } } as PastChat;
  act(() => render(<Transcript chat={chat} />, page));
  // The first child is the bubble of the opening, so texts[0] belongs to the first line after it.
  const entries = [...page.children].slice(1);
  return { page, entries, texts: entries.map(({ textContent }) => textContent) };
}

test('a chat begins with the question as it was written', () => {
  const { page } = show();
  expect(page.textContent).toBe('Tax <b> & returns?Farida, 04-03-2026 3:05:09');
});

test('what is missing from a line, or came as a number, hides no other line', () => {
  const { texts } = show(
    null,
    {},
    { msg: 42, sender: 7, dname: 7, time: 'soon' },
    { msg: 'Thanks', dname: 'Asha' },
  );
  // The null is dropped, the empty line leaves just its comma, and 42 followed by the name 7 reads
  // '427', with no date for 'soon'.
  expect(texts).toEqual([', ', '427, ', 'ThanksAsha, ']);
  // Place 1 is the gap here, and what stands at place 2 follows straight after the opening.
  expect(showTranscript({ 0: OPENING, 2: { msg: 'Thanks' } }).texts).toEqual(['Thanks, ']);
});

test('notices name whoever left at the latest transfer', () => {
  const notice = (mode: string, dname?: string) => ({
    msg: { mode, opruser: { dname }, userlist: { dname } },
  });
  const { texts } = show(
    notice('USER DELETED'),
    notice('TRANSFER', 'Divya'),
    notice('ACCEPT_TRANSFER', 'Sameer'),
    notice('TRANSFER', 'Sameer'),
    notice('USER DELETED'),
    notice('ADDSUPPORTREP', 'Asha'),
    notice('BLOCK_VISITOR'),
    notice('INVENTED_LATER'),
  );
  // The first departure has no transfer before it and so no name. The second takes Sameer from the
  // transfer just before it, not Divya from the earlier one. An unknown mode is still a notice
  // with no text, since a bubble would read ', '.
  expect(texts).toEqual([
    ' left the chat',
    'Transferring chat...',
    'Sameer accepted successfully',
    'Transferring chat...',
    'Sameer left the chat',
    'Adding Asha to this chat',
    'Blocked visitor successfully',
    '',
  ]);
});

test('a sound has a player, but not on an iPhone', () => {
  const sound = { type: 'audio', src: 'https://chat.example/1.ogg' };
  expect(show(sound).page.querySelectorAll('audio source')).toHaveLength(3);
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('iPhone');
  const { page, texts } = show(sound);
  expect(page.querySelector('audio')).toBeNull();
  expect(texts[0]).toContain(' Audio attachment ');
});

test('a file is asked for by its chat, and opens or is said to be missing', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  const alerts: (string | undefined)[] = [];
  BUS.bind(events.ui.alert, (message) => alerts.push(message));
  const answers = [
    Response.json({ data: { download_url: 'https://files.example/steps.pdf' } }),
    Response.json({ data: { download_url: 'javascript:alert(1)' } }),
    Response.json({ error: { message: 'This file has expired' } }),
    Response.json(null),
    Response.json([{ message: 'Busy' }, { message: 'Try later' }], { status: 503 }),
  ];
  const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => answers.shift() as Response);
  const { page, texts } = show({
    mode: 'att',
    msg: { fName: 'steps.pdf', url: '/f?1' },
    dname: 'Divya',
    time: START,
  });
  expect(texts).toEqual(['steps.pdf View  Download Divya, 04-03-26 3:05:09']);

  const [view, download] = page.querySelectorAll<HTMLElement>('.more');
  // Five clicks use up the five answers in order: a file's address, a script's address, an error,
  // null and a 503.
  for (const control of [view, download, view, download, view]) control?.click();
  await vi.waitFor(() =>
    expect(alerts).toEqual(['This file has expired', 'Could not open the file.', 'Busy, Try later']),
  );
  // The javascript: address is the one that doesn't reach window.open, and it raises no alert
  // either.
  expect(open.mock.calls.map(([address]) => address)).toEqual(['https://files.example/steps.pdf']);
  expect(String(fetch.mock.calls[0]?.[0])).toContain(
    '/vantro/get_chat_attachment.php?chat_id=chat-1&attachment_url=%2Ff%3F1',
  );
});
