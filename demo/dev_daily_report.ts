/*
 * Hands out a daily report form and takes in drafts and finished reports. The form is filled from
 * the draft kept under the signed-in user's id, or from an example if nothing is kept yet. Saving
 * replaces that draft, and submitting empties it. Drafts live in memory only and are gone after a
 * restart.
 */
import { Hono } from 'hono';
import { named, shown } from './action_form_parts';
import { signedIn } from './session';

type Report = Record<string, unknown>;

/** Unfinished reports, by the id of who writes them. */
const drafts = new Map<string, Report>();

const START: Report = {
  work_done: '<b>Reports</b><ul><li>Month end no longer counts returns twice</li></ul>',
};

/**
 * PROJECTS is declared further down, which works because it is read only when a request calls this
 * function. The field is spread last, so a tag or value of its own would win over the shared ones.
 */
const reportForm = (values: Report) => ({
  definitions: shown([
    { id: 'project', type: 'local', label: 'Project', lookup: 'projects' },
    { id: 'work_done', type: 'text_editor', label: 'Work done', rows: 'large', saveLocal: true },
    { id: 'work_planned', type: 'text_editor', label: 'Plan for tomorrow', validators: ['none'] },
    {
      id: 'blockers',
      type: 'text_block',
      label: 'What holds you up?',
      saveLocal: true,
      validators: ['none'],
    },
    {
      id: 'reviewer',
      type: 'async_combo',
      label: 'Reviewer',
      url: '/vantro/dev_report_reviewers.php',
      query_fields: ['project'],
      validators: ['none'],
    },
  ]).map((field) => ({ tag: 'Your day', value: values[field.id], ...field })),
  local: { projects: named(PROJECTS) },
  editable: true,
});

const PROJECTS = { retail: 'Retail Pro', backup: 'Cloud Backup', phone: 'Phone app' };

/**
 * The outer keys have to match the ids in PROJECTS, since the chosen project is looked up here. A
 * project without an entry gives an empty list.
 */
const REVIEWERS: Record<string, Record<string, string>> = {
  retail: { leela: 'Leela Menon', arjun: 'Arjun Rawat' },
  backup: { arjun: 'Arjun Rawat' },
  phone: { leela: 'Leela Menon', tara: 'Tara Bose' },
};

/** The daily report of developers. */
export const devDailyReport = new Hono();

devDailyReport.get('/vantro/daily_report_meta_form.php', async (c, next) => {
  // Requests with another purpose go on to whichever handler is registered next for this path.
  if (c.req.query('purpose') !== 'dev_daily_reports') return next();
  return c.json(reportForm(drafts.get(signedIn(c).id) ?? START));
});

devDailyReport.get('/vantro/dev_report_reviewers.php', (c) =>
  c.json({ values: named(REVIEWERS[c.req.query('project') ?? ''] ?? {}) }),
);

devDailyReport.post('/dcr_submit.php', async (c) => {
  const { purpose, id: _, cust_id: __, ...report } = await c.req.json();
  const writer = signedIn(c).id;
  // A draft is kept unchecked, so it may lack the fields that submitting asks for below.
  if (purpose === 'report_save') {
    drafts.set(writer, report);
    return c.json({ message: 'Your draft is kept' });
  }
  if (!report.project || !report.work_done) return c.json({ message: 'Say what you have worked on' }, 400);
  // An empty object is stored instead of deleting the entry: with no entry, the form would open
  // with the example again.
  drafts.set(writer, {});
  return c.json({ message: 'Your report is in' });
});
