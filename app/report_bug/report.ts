import type { Outcome } from '../lib/outcome';
import { request } from '../lib/request';
import type { Attachment } from './attachments';

export interface Report {
  /** The name of the page that the report is about. */
  readonly page: string;
  readonly message: string;
  /** The user's confirmation. */
  readonly baton: boolean;
  readonly attachments: readonly Attachment[];
}

export const EMPTY_REPORT: Report = { page: '', message: '', baton: false, attachments: [] };

export function sendReport({
  page,
  message,
  attachments,
}: Report): Promise<Outcome<{ message?: string } | null>> {
  const form = new FormData();
  form.append('page', page);
  form.append('message', message);
  for (const { file } of attachments) form.append('upfile1[]', file);
  return request('/vantro/report_app_issue.php', { method: 'POST', form });
}
