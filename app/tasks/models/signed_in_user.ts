import { recordsIn } from '../../lib/values';
import { type IdLabel, type MasterDetails, NOBODY } from './records';
import { TaskModel } from './task_model';
import { byCookie, byCookieAsJson } from './task_server';

interface Lookups {
  readonly importance?: readonly IdLabel[] | null;
}

export interface SignedInUserState {
  readonly logged_in_user: string;
  /** `NOBODY` until the task server has told it. */
  readonly logged_in_user_id: number;
  readonly learning_sorvik_enabled: boolean;
  /** Null until the task server has told them. */
  readonly localLookups: Lookups | null;
}

const UNKNOWN: SignedInUserState = {
  logged_in_user: '',
  logged_in_user_id: NOBODY,
  learning_sorvik_enabled: false,
  localLookups: null,
};

/** What the task server tells once the user is signed on there: who that is, and what its ids mean. */
export class SignedInUser extends TaskModel<SignedInUserState> {
  protected state = UNKNOWN;

  refreshUrl(): void {
    this.getMasterDetails();
    this.loadLookups();
  }

  async getMasterDetails(): Promise<void> {
    const answer = await this.ask<MasterDetails | null>('master', byCookie);
    if (!answer.ok) return;
    const { user_name, user_id, learning_sorvik_enabled } = answer.value ?? {};
    this.update((state) => {
      state.logged_in_user = user_name ?? '';
      state.logged_in_user_id = user_id ?? NOBODY;
      state.learning_sorvik_enabled = Boolean(learning_sorvik_enabled);
    });
  }

  /** Each of those who wait for them has a question of its own, which no other one stops. */
  async loadLookups(asker = 'anybody'): Promise<void> {
    const answer = await this.ask<Lookups | null>('tasks/lookups', {
      ...byCookieAsJson,
      topic: `lookups for ${asker}`,
    });
    if (!answer.ok) return;
    this.update((state) => {
      Object.assign(state, { localLookups: answer.value });
    });
  }

  /** The id of the importance with this label. What the server hasn't told, or told without it, is asked for. */
  async importanceId(label: string): Promise<number | undefined> {
    const known = () =>
      recordsIn<IdLabel>(this.state.localLookups?.importance).find(
        (importance) => importance.label === label,
      );
    if (!known()) await this.loadLookups(label);
    return known()?.id;
  }
}
