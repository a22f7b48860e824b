import { deviceStorage, type KeyValueStorage } from './storage';

/** A stopwatch that adds up how long the user keeps a page open. */
export class TimeTracker {
  /** When the running measurement began; 0 while stopped. */
  private startMilliseconds = 0;
  /** The last measurement, until it is added to the stored sum. */
  private elapsedMilliseconds = 0;

  constructor(private readonly storage: KeyValueStorage) {}

  startTimer(): void {
    this.startMilliseconds = Date.now();
  }

  stopTimer(): void {
    if (!this.isTimerRunning()) return;
    // The phone's clock can be set back meanwhile.
    this.elapsedMilliseconds = Math.max(0, Date.now() - this.startMilliseconds);
    this.startMilliseconds = 0;
  }

  isTimerRunning(): boolean {
    return this.startMilliseconds !== 0;
  }

  saveTimeSpentToStorage(page: string): void {
    const key = `${page}_time_spent`;
    const spent = Number.parseInt(this.storage.getItem(key) ?? '', 10) || 0;
    this.storage.setItem(key, String(spent + this.elapsedMilliseconds));
    this.elapsedMilliseconds = 0;
  }
}

/** Measures how long the user works on the daily report. */
export const timeTracker = new TimeTracker(deviceStorage);
