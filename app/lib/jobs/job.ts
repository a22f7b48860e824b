/** How a job's run ended. Only an answer of the server ends the job; until then it is "unreached". */
export type JobResult = 'done' | 'unreached' | { problem: string };

/** A piece of work that survives a restart of the app. */
export interface Job {
  /** The record from which the job is built again. */
  getData(): JobRecord;
  doRun(): Promise<JobResult>;
}

export interface JobRecord {
  /** The kind of the job. */
  key: string;
  [field: string]: unknown;
}
