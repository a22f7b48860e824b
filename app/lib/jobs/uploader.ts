import { BUS, type EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { currentSession } from '../../context/session';
import { signedInUser } from '../../login/identity';
import { deviceStorage, type KeyValueStorage, readList } from '../storage';
import type { Job, JobRecord } from './job';
import { jobOf } from './jobs_key_map';

interface Waiting {
  readonly job: Job;
  /** Whose job it is; anybody's when neither its record nor the phone remembers a user. */
  readonly user: string | undefined;
  /** Tried without reaching the server, and not to be tried again until something has changed. */
  unreached?: boolean;
}

const BEFORE_NEXT = 1000;
const RETRY_AFTER = 60_000;
const NOT_KEPT =
  "The phone's storage is full. Keep the app open until your pictures are uploaded, or they will be lost.";

/**
 * Uploads in the background, one job at a time. A job is kept on the phone until the server has answered, and
 * only goes out while the user who gave it is signed in and nobody else is impersonated.
 */
export class UploadQueue {
  readonly key = 'jobs';
  /** In the order in which they were added, the running one included. */
  private jobs: Waiting[] = [];
  private running = false;
  /** The server takes nothing until the user has signed in again, or has an update. */
  private turnedAway = false;
  private allKept = true;
  private retry: ReturnType<typeof setTimeout> | undefined;

  constructor(
    private readonly bus: EventBus,
    private readonly storage: KeyValueStorage,
  ) {}

  /** Takes up what the last run of the app left, and goes on whenever the network or the session is back. */
  load(): void {
    for (const record of readList<JobRecord & { user?: string }>(this.storage, this.key)) {
      const job = jobOf(record);
      if (job) this.jobs.push({ job, user: record.user ?? this.user() });
    }
    window.addEventListener('online', () => this.tryAgain());
    // Signing in, or ending an impersonation, is a change of the models too.
    this.bus.bind(events.models.changed, () => {
      if (!currentSession()?.loggedIn) this.turnedAway = false;
      this.runJob();
    });
    this.runJob();
  }

  addJob(job: Job): void {
    this.jobs.push({ job, user: this.user() ?? '' });
    const warned = !this.allKept;
    this.keep();
    if (!this.allKept && !warned) this.bus.trigger(events.ui.alert, NOT_KEPT);
    this.tryAgain();
  }

  /** Starts the next job that may go out now, unless one is running. */
  private async runJob(): Promise<void> {
    const next = this.running ? undefined : this.next();
    if (!next) return;
    this.running = true;
    const result = await next.job.doRun();
    if (result === 'unreached') await this.putOff(next);
    else if (result === 'turned away') this.turnedAway = true;
    else this.drop(next);
    this.running = false;
    this.runJob();
    if (typeof result === 'object') this.bus.trigger(events.ui.alert, result.problem);
  }

  private next(): Waiting | undefined {
    if (this.jobs.length === 0 || this.turnedAway) return undefined;
    const session = currentSession();
    if (!session?.loggedIn || session.impersonatedUser) return undefined;
    const present = this.user() ?? '';
    return this.jobs.find(({ user = present, unreached }) => user === present && !unreached);
  }

  private async putOff(waiting: Waiting): Promise<void> {
    waiting.unreached = true;
    // A phone on a weak network doesn't always notice that it was offline.
    clearTimeout(this.retry);
    this.retry = setTimeout(() => this.tryAgain(), RETRY_AFTER);
    // A page that is being left loses its requests too, and what it began then would go out twice.
    await new Promise((resolve) => setTimeout(resolve, BEFORE_NEXT));
  }

  private tryAgain(): void {
    this.turnedAway = false;
    for (const waiting of this.jobs) waiting.unreached = false;
    this.runJob();
  }

  private drop(ended: Waiting): void {
    this.jobs = this.jobs.filter((waiting) => waiting !== ended);
    this.keep();
  }

  /** Writes the jobs down; when not all of them fit, the first ones. */
  private keep(): void {
    const records = this.jobs.map(({ job, user }) => ({ ...job.getData(), user }));
    let kept = records.length;
    while (kept >= 0 && !this.storage.setItem(this.key, JSON.stringify(records.slice(0, kept)))) kept--;
    this.allKept = records.length === 0 || kept === records.length;
  }

  private user(): string | undefined {
    return signedInUser(this.storage);
  }
}

export const Uploader = new UploadQueue(BUS, deviceStorage);
