/*
 * Asks the server for the address of a chat file and hands it to the browser, or shows the reason
 * for a refusal in an alert.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { refusalText } from '../../lib/outcome';
import { request } from '../../lib/request';
import { openInBrowser } from '../../platform/browser';

interface FileAnswer {
  readonly data?: { readonly download_url?: string };
  readonly error?: { readonly message?: string };
}

/** Asks where a file that was sent in a chat lies, and opens it outside the app. */
export async function openChatFile(chatId: string, url: string | undefined): Promise<void> {
  const query = { chat_id: chatId, attachment_url: url };
  const answer = await request<FileAnswer>('/vantro/get_chat_attachment.php', { query });
  if (!answer.ok) return BUS.trigger(events.ui.alert, refusalText(answer), 'Info');
  const { data, error } = answer.value;
  // A request that went well can still carry an error in its answer, and the alert then takes its
  // text from there.
  if (!error) return openInBrowser(data?.download_url);
  console.warn(error.message);
  BUS.trigger(events.ui.alert, error.message, 'Info');
}
