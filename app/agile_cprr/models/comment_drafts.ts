import type { AssessmentType } from '../../context/events/agile_cprr';
import type { KeyValueStorage } from '../../lib/storage';
import { shownUser, signedInUser } from '../../login/identity';

const KEYS: Record<AssessmentType, string> = { kpi: 'kpi_self_comments', arp: 'arp_self_comments' };
/** Whose comments stand under these keys. Those of others wait under the same keys with their names. */
const WRITER = 'self_comments_writer';

/** The comments that a user is writing, one text for each assessment. They outlast a restart and other users. */
export class CommentDrafts {
  constructor(private readonly storage: KeyValueStorage) {}

  read(type: AssessmentType): string {
    this.makeRoom();
    return this.storage.getItem(KEYS[type]) ?? '';
  }

  write(type: AssessmentType, text: string): void {
    this.makeRoom();
    this.storage.setItem(KEYS[type], text);
  }

  remove(type: AssessmentType): void {
    this.makeRoom();
    this.storage.removeItem(KEYS[type]);
  }

  private makeRoom(): void {
    const { storage } = this;
    // What is typed as another employee is neither the user's own nor that employee's.
    const writer = `${signedInUser(storage)}/${shownUser(storage)}`;
    const last = storage.getItem(WRITER);
    if (last === writer) return;
    storage.setItem(WRITER, writer);
    if (last === null) return;
    for (const key of Object.values(KEYS)) {
      this.move(key, `${key}.${last}`);
      this.move(`${key}.${writer}`, key);
    }
  }

  private move(from: string, to: string): void {
    const text = this.storage.getItem(from);
    this.storage.removeItem(from);
    if (text) this.storage.setItem(to, text);
  }
}
