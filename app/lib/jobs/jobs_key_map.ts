import { type CustomerImage, CustomerImageUpload } from './customer_image_upload';
import type { Job, JobRecord } from './job';

/** The job of each kind of record. */
const JobsKeyMap: Readonly<Record<string, (record: JobRecord) => Job>> = {
  customer_image_upload: (record) => new CustomerImageUpload(record as unknown as CustomerImage),
};

/** The job that a stored record describes, if it is one that this version of the app knows. */
export function jobOf(record: JobRecord | null): Job | undefined {
  const key = record?.key;
  return record && key && Object.hasOwn(JobsKeyMap, key) ? JobsKeyMap[key]?.(record) : undefined;
}
