import type { AssessmentType } from '../../context/events/agile_cprr';
import type { KeyValueStorage } from '../../lib/storage';
import { shownUser, signedInUser } from '../../login/identity';

/** What a user is declaring: a percentage, and what there is to say about it. */
interface Declaration {
  readonly value: string;
  readonly comments: string;
}

const KEYS: Record<AssessmentType, Declaration> = {
  kpi: { value: 'agile_cprr.kpi_value', comments: 'kpi_self_comments' },
  arp: { value: 'agile_cprr.arp_value', comments: 'arp_self_comments' },
};
/** Who has written what stands under these keys. That of others waits under the same keys with their names. */
const WRITER = 'self_comments_writer';

/** What a user has put in and not yet declared, by assessment. It outlasts a restart and other users. */
export class DeclarationDrafts {
  constructor(private readonly storage: KeyValueStorage) {}

  read(type: AssessmentType): Declaration {
    this.makeRoom();
    const { value, comments } = KEYS[type];
    return { value: this.storage.getItem(value) ?? '', comments: this.storage.getItem(comments) ?? '' };
  }

  write(type: AssessmentType, part: keyof Declaration, text: string): void {
    this.makeRoom();
    this.storage.setItem(KEYS[type][part], text);
  }

  remove(type: AssessmentType): void {
    this.makeRoom();
    for (const key of Object.values(KEYS[type])) this.storage.removeItem(key);
  }

  private makeRoom(): void {
    const { storage } = this;
    // What is typed as another employee is neither the user's own nor that employee's.
    const writer = `${signedInUser(storage)}/${shownUser(storage)}`;
    const last = storage.getItem(WRITER);
    if (last === writer) return;
    storage.setItem(WRITER, writer);
    if (last === null) return;
    for (const key of Object.values(KEYS).flatMap((keys) => Object.values(keys))) {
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
