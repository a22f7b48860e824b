/*
 * A tap on a sent file becomes a request to the server, whose answer ends in the browser, in an
 * alert or, if the user has left the page meanwhile, in nothing.
 */
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { refusalText } from '../../../lib/outcome';
import { request } from '../../../lib/request';
import { pageInView } from '../../../mixins/page_in_view';
import { openInBrowser } from '../../../platform/browser';

interface FileAnswer {
  readonly data?: { readonly download_url?: string };
  readonly error?: { readonly message?: string };
}

const NOT_FOUND = 'Could not open the file.';

/** Asks where a file that was sent in a chat lies, and opens it outside the app. */
export async function openChatFile(chatId: string, url: string | undefined): Promise<void> {
  // Taken before the wait, so that the later check is about the page where the file was asked for.
  const isPageOpen = pageInView();
  const query = { chat_id: chatId, attachment_url: url };
  const answer = await request<FileAnswer | null>('/vantro/get_chat_attachment.php', { query });
  if (!isPageOpen()) return;
  if (!answer.ok) return BUS.trigger(events.ui.alert, refusalText(answer), 'Info');
  const { data, error } = answer.value ?? {};
  if (data?.download_url) return openInBrowser(data.download_url);
  // An empty message also gives way to NOT_FOUND, as does an answer of null.
  const reason = error?.message || NOT_FOUND;
  console.warn(reason);
  BUS.trigger(events.ui.alert, reason, 'Info');
}
