import type { SubmissionAnswer } from '../../mixins/write';
import { submissionAnswer } from '../../mixins/write';
import { CANCELED, failed, type Outcome, succeeded } from '../outcome';
import { type RequestOptions, request } from '../request';
import { isEmpty } from '../values';
import type { CompiledForm } from './compiled_form';
import type { SubmittableData } from './form_options';
import { getFormFiles } from './submittable_data';
import type { AcceptedValues } from './unsaved_answers';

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

/** Takes a form's values to the server, and then its files. */
export class SubmissionSteps {
  /** Values that the server has taken, while their files are still missing. They aren't sent again. */
  private readonly accepted = new WeakMap<CompiledForm, AcceptedValues>();

  constructor(private readonly submitPath: string) {}

  lacksOnlyFiles(form: CompiledForm): boolean {
    return this.accepted.has(form);
  }

  /** Goes on after a restart of the app. */
  resume(form: CompiledForm, accepted: AcceptedValues): void {
    this.accepted.set(form, accepted);
  }

  /** Once the submission isn't wanted any longer, no files follow the values. */
  async send(
    form: CompiledForm,
    body: SubmittableData,
    isWanted: () => boolean,
    hasAccepted: (accepted: AcceptedValues) => void,
  ): Promise<Outcome<SubmissionAnswer>> {
    const values = JSON.stringify(body);
    const files = getFormFiles(form);
    let answer = this.answerTo(form, values);
    if (!answer) {
      this.accepted.delete(form);
      const outcome = await saveJson(this.submitPath, body);
      if (!outcome.ok) return outcome;
      answer = outcome.value;
      this.accepted.set(form, { values, answer });
      hasAccepted({ values, answer });
      if (files.size > 0 && !isWanted()) return failed(CANCELED);
    }
    const uploaded = files.size > 0 ? await saveFile(this.submitPath, files, answer) : succeeded({});
    if (!uploaded.ok) return uploaded;
    this.accepted.delete(form);
    if (isEmpty(uploaded.value)) return succeeded(answer);
    // What follows goes by ids in the first answer, which the second needn't repeat.
    return succeeded({ ...answer, message: null, ...uploaded.value });
  }

  private answerTo(form: CompiledForm, values: string): SubmissionAnswer | undefined {
    const accepted = this.accepted.get(form);
    return accepted?.values === values ? accepted.answer : undefined;
  }
}
