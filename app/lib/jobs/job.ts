/**
 * How a job's run ended. Only what the server says about the job itself ends it. Until then it was "unreached", or
 * "turned away" by a server that takes nothing from this session, or from this version of the app.
 */
export type JobResult = 'done' | 'unreached' | 'turned away' | { problem: string };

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
