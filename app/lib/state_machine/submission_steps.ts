import {
  CANCELED,
  errorText,
  type Failure,
  isOffline,
  OFFLINE,
  type Outcome,
  succeeded,
  UNREADABLE_ANSWER,
} from '../outcome';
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

const NOT_SAVED = 'Your entries could not be saved. Please try again.';
/** The app asks for its update itself. */
const UPDATE_REQUIRED = 426;

/** What the user is told about a submission that failed; nothing when it has been told already. */
export function submissionFailure(failure: Failure): string {
  if (failure.reason === CANCELED) return '';
  if (isOffline(failure)) return OFFLINE;
  if (failure.body === undefined)
    return failure.text?.trim() ? UNREADABLE_ANSWER : 'Empty response from server';
  return errorText(failure) || (failure.status === UPDATE_REQUIRED ? '' : NOT_SAVED);
}
