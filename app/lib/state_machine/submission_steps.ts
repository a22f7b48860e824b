import { CANCELED, failed, type Outcome, succeeded } from '../outcome';
import { type RequestOptions, request } from '../request';
import { isEmpty } from '../util';
import type { CompiledForm } from './compiled_form';
import type { SubmittableData } from './form_options';
import { getFormFiles } from './submittable_data';
import type { AcceptedValues } from './unsaved_answers';

/** What the server says to a submission; an answer of another shape counts as an empty one. */
export type SubmissionAnswer = Readonly<Record<string, unknown>>;

async function post(path: string, options: RequestOptions): Promise<Outcome<SubmissionAnswer>> {
  const outcome = await request<unknown>(path, { ...options, method: 'POST' });
  if (!outcome.ok) return outcome;
  const { value } = outcome;
  const isRecord = typeof value === 'object' && value !== null && !Array.isArray(value);
  return succeeded(isRecord ? (value as SubmissionAnswer) : {});
}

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

/** Takes a form's values to the server, and then its files. */
export class SubmissionSteps {
  /** Values that the server has taken, while their files are still missing. They aren't sent again. */
  private accepted: (AcceptedValues & { form: CompiledForm }) | undefined;

  constructor(private readonly submitPath: string) {}

  get lacksOnlyFiles(): boolean {
    return this.accepted !== undefined;
  }

  /** Goes on after a restart of the app. */
  resume(form: CompiledForm, accepted: AcceptedValues): void {
    this.accepted = { ...accepted, form };
  }

  /** Nothing more is sent once the submission isn't wanted any longer. */
  async send(
    form: CompiledForm,
    body: SubmittableData,
    isWanted: () => boolean,
    hasAccepted: (accepted: AcceptedValues) => void,
  ): Promise<Outcome<SubmissionAnswer>> {
    const values = JSON.stringify(body);
    if (this.accepted?.form !== form || this.accepted.values !== values) {
      this.accepted = undefined;
      const outcome = await saveJson(this.submitPath, body);
      if (!outcome.ok) return outcome;
      if (!isWanted()) return failed(CANCELED);
      this.accepted = { form, values, answer: outcome.value };
      hasAccepted({ values, answer: outcome.value });
    }
    const { answer } = this.accepted;
    const files = getFormFiles(form);
    const uploaded = files.size > 0 ? await saveFile(this.submitPath, files, answer) : succeeded({});
    if (!uploaded.ok) return uploaded;
    this.accepted = undefined;
    if (isEmpty(uploaded.value)) return succeeded(answer);
    // What follows goes by ids in the first answer, which the second needn't repeat.
    return succeeded({ ...answer, message: null, ...uploaded.value });
  }
}
