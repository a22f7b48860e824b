import type { Outcome } from '../lib/outcome';
import { request } from '../lib/request';
import { presentUser } from '../mixins/deferrable';

export interface Report {
  /** The name of the page that the report is about. */
  readonly page: string;
  readonly message: string;
  /** The user's confirmation. */
  readonly baton: boolean;
  readonly attachments: readonly File[];
}

export const EMPTY_REPORT: Report = { page: '', message: '', baton: false, attachments: [] };

let begun = { report: EMPTY_REPORT, isTheirs: presentUser() };

/** What the user has filled in so far, which outlasts a look at the page that it is about. */
export const begunReport = (): Report => (begun.isTheirs() ? begun.report : EMPTY_REPORT);

export function keepReport(report: Report): void {
  begun = { report, isTheirs: presentUser() };
}

/**
 * Whoever leaves meanwhile comes back to the report only if it was not taken, unless another was begun. There is no
 * answer for a user who has signed out.
 */
export async function sendReport(report: Report): Promise<Outcome<{ message?: string } | null> | undefined> {
  const isSameUser = presentUser();
  keepReport(EMPTY_REPORT);
  const form = new FormData();
  form.append('page', report.page);
  form.append('message', report.message);
  for (const file of report.attachments) form.append('upfile1[]', file);
  const answer = await request<{ message?: string } | null>('/vantro/report_app_issue.php', {
    method: 'POST',
    form,
  });
  if (!isSameUser()) return undefined;
  if (!answer.ok && begunReport() === EMPTY_REPORT) keepReport(report);
  return answer;
}
