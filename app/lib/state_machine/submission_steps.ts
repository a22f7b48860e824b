import type { SubmissionAnswer } from '../../mixins/write';
import { submissionAnswer } from '../../mixins/write';
import { CANCELED, failed, type Outcome, succeeded } from '../outcome';
import { type RequestOptions, request } from '../request';
import { isEmpty } from '../values';
import type { CompiledForm } from './compiled_form';
import type { SubmittableData } from './form_options';
import { getFormFiles } from './submittable_data';

const post = async (path: string, options: RequestOptions): Promise<Outcome<SubmissionAnswer>> =>
  submissionAnswer(await request<unknown>(path, { ...options, method: 'POST' }));

const saveJson = (path: string, body: SubmittableData) => post(path, { json: body });

const UPLOAD_PATH = '/vantro/vantro_upload.php';

/** Sends the picked files after the values, with what the server answered to those. */
function saveFile(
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

interface Steps {
  readonly submitPath: string;
  readonly form: CompiledForm;
  readonly body: SubmittableData;
  /** What the server has answered to these values before. They aren't sent again. */
  readonly answered: SubmissionAnswer | undefined;
  readonly hasAccepted: (answer: SubmissionAnswer) => void;
  /** Once the submission isn't wanted any longer, no files follow the values. */
  readonly isWanted: () => boolean;
}

/** Takes a form's values to the server, and then its files. */
export async function sendForm(steps: Steps): Promise<Outcome<SubmissionAnswer>> {
  const { submitPath, body, hasAccepted, isWanted } = steps;
  const files = getFormFiles(steps.form);
  let answer = steps.answered;
  if (!answer) {
    const outcome = await saveJson(submitPath, body);
    if (!outcome.ok) return outcome;
    answer = outcome.value;
    hasAccepted(answer);
    if (files.size > 0 && !isWanted()) return failed(CANCELED);
  }
  const uploaded = files.size > 0 ? await saveFile(submitPath, files, answer) : succeeded({});
  if (!uploaded.ok) return uploaded;
  if (isEmpty(uploaded.value)) return succeeded(answer);
  // What follows goes by ids in the first answer, which the second needn't repeat.
  return succeeded({ ...answer, message: null, ...uploaded.value });
}
