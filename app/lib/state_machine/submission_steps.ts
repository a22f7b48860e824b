import { type Outcome, succeeded } from '../outcome';
import { type RequestOptions, request } from '../request';
import type { SubmittableData } from './form_options';

/** What the server says to a submission; an answer of another shape counts as an empty one. */
export type SubmissionAnswer = Readonly<Record<string, unknown>>;

async function post(path: string, options: RequestOptions): Promise<Outcome<SubmissionAnswer>> {
  const outcome = await request<unknown>(path, { ...options, method: 'POST' });
  if (!outcome.ok) return outcome;
  const { value } = outcome;
  const isRecord = typeof value === 'object' && value !== null && !Array.isArray(value);
  return succeeded(isRecord ? (value as SubmissionAnswer) : {});
}

export const saveJson = (path: string, body: SubmittableData) => post(path, { json: body });

const UPLOAD_PATH = '/vantro/vantro_upload.php';

/** Sends the picked files after the values, with what the server answered to those. */
export function saveFile(
  submitPath: string,
  files: ReadonlyMap<string, readonly unknown[]>,
  answer: SubmissionAnswer,
): Promise<Outcome<SubmissionAnswer>> {
  const isUpload = answer.attachment_type === 'vantro_upload';
  const form = new FormData();
  for (const [fieldId, items] of files) {
    const name = isUpload ? 'upfile1[]' : `${fieldId}[]`;
    for (const item of items) form.append(name, item instanceof Blob ? item : String(item));
  }
  for (const [key, value] of Object.entries(answer)) form.append(key, String(value));
  form.append('purpose', 'file_upload');
  return post(isUpload ? UPLOAD_PATH : submitPath, { form });
}
