import { perUser, userBus } from '../context/present_user';
import { type WriteOptions, write } from '../mixins/write';

export interface Report {
  /** The name of the page that the report is about. */
  readonly page: string;
  readonly message: string;
  /** The user's confirmation. */
  readonly baton: boolean;
  readonly attachments: readonly File[];
}

export const EMPTY_REPORT: Report = { page: '', message: '', baton: false, attachments: [] };

/** What the user has filled in so far, which outlasts a look at the page that it is about. */
const begun = perUser(() => ({ report: EMPTY_REPORT }));

export const begunReport = (): Report => begun().report;

export function keepReport(report: Report): void {
  begun().report = report;
}

/** Whoever leaves meanwhile comes back to the report only if it was not taken, unless another was begun. */
export async function sendReport(
  report: Report,
  follow: Pick<WriteOptions, 'busy' | 'accepted'>,
): Promise<void> {
  const kept = begun();
  kept.report = EMPTY_REPORT;
  const form = new FormData();
  form.append('page', report.page);
  form.append('message', report.message);
  for (const file of report.attachments) form.append('upfile1[]', file);
  const saved = await write(userBus(), '/vantro/report_app_issue.php', {
    ...follow,
    form,
    isKept: () => kept.report === EMPTY_REPORT,
  });
  if (!saved.ok && kept.report === EMPTY_REPORT) kept.report = report;
}
