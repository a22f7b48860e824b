import { submissionAnswer } from '../../mixins/write';
import { base64ToBlob } from '../base64_to_blob';
import { type Failure, rejectsSession, UPDATE_REQUIRED } from '../outcome';
import { request } from '../request';
import type { Job, JobResult } from './job';

/** One picture of a customer, as it is kept until the server has it. */
export interface CustomerImage {
  /** The JPEG's bytes in Base64. */
  image: string;
  /** The customer. */
  lead_code?: string;
  fileName: string;
  /** The attachment that the picture belongs to, and what the attachment is for. */
  id?: string;
  purpose?: string;
}

const PROBLEM = 'Something went wrong, Problem in uploading images';

/** No answer, or one from a server on the way, or from one that is too busy to look at the picture. */
const NOT_REACHED = [0, 200, 408, 429, 502, 503, 504];

const isTurnedAway = (failure: Failure): boolean =>
  failure.status === 401 || failure.status === UPDATE_REQUIRED || rejectsSession(failure);

export class CustomerImageUpload implements Job {
  private readonly picture: CustomerImage;

  constructor({ image, lead_code, fileName, id, purpose }: CustomerImage) {
    this.picture = { image, lead_code, fileName, purpose, id };
  }

  getData() {
    return { key: 'customer_image_upload', ...this.picture };
  }

  async doRun(): Promise<JobResult> {
    const form = this.form();
    if (!form) return { problem: PROBLEM };
    const answer = submissionAnswer(
      await request('/vantro/vantro_upload.php', { method: 'POST', form }),
      true,
    );
    if (answer.ok) return 'done';
    if (NOT_REACHED.includes(answer.status)) return 'unreached';
    return isTurnedAway(answer) ? 'turned away' : { problem: PROBLEM };
  }

  private form(): FormData | undefined {
    const { image, lead_code, fileName, id, purpose } = this.picture;
    const form = new FormData();
    try {
      form.append('upfile1', base64ToBlob(image, 'image/jpeg'), fileName);
    } catch {
      return undefined;
    }
    if (lead_code) form.append('lead_code', lead_code);
    if (id) form.append('attachment_id', id);
    if (purpose) form.append('attachment_purpose', purpose);
    return form;
  }
}
