import type { Policy } from '../../context/events/hr';
import { FeatureModel } from '../../context/feature_model';
import { searchDebounceInterval } from '../../lib/app_defaults';
import { isDropped, type Outcome } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';

export interface Employee {
  /** The address of a picture. */
  readonly profile_pic?: string | null;
  readonly emp_name?: string | null;
  readonly designation?: string | null;
  readonly mobile?: readonly string[] | null;
  readonly mail_id?: string | null;
}

export interface TeamSection {
  readonly tag?: string | null;
  /** Reaches everybody in the section. */
  readonly team_mail?: string | null;
  readonly items: readonly Employee[];
}

export interface Holiday {
  /** Stands for the occasion, which can have a picture. */
  readonly id: string | number;
  readonly label?: string | null;
  readonly date?: string | null;
}

export interface HubList<Row> {
  /** Null until they have been asked for. */
  readonly rows: readonly Row[] | null;
  readonly loading: boolean;
  /** The last answer didn't come. */
  readonly failed: boolean;
}

interface HubLists {
  readonly team: HubList<TeamSection>;
  /** Those of one year. */
  readonly holidays: HubList<Holiday>;
  readonly policies: HubList<Policy>;
}

export interface HubState extends HubLists {
  /** What the team is searched for; null while the search is closed. */
  readonly searchTerm: string | null;
  /** The policy whose links are shown. */
  readonly selectedPolicy: Policy | null;
}

const NOT_ASKED = { rows: null, loading: false, failed: false };
const NOTHING_KNOWN: HubState = {
  team: NOT_ASKED,
  holidays: NOT_ASKED,
  policies: NOT_ASKED,
  searchTerm: null,
  selectedPolicy: null,
};

/** What the company tells everybody who works there: who is in the team, which days are off, and which rules hold. */
export class Hub extends Deferrable(FeatureModel<HubState>, { cache: true }) {
  protected state = NOTHING_KNOWN;
  private typing: ReturnType<typeof setTimeout> | undefined;
  /** What the rows of each list were asked for. */
  private headings: { [List in keyof HubLists]?: string | null } = {};

  fetchTeam(): Promise<void> {
    clearTimeout(this.typing);
    const { searchTerm } = this.state;
    const question = searchTerm ? { search_text: searchTerm } : {};
    return this.load('team', searchTerm || null, this.indexAt('/vantro/team_page.php', question), readTeam);
  }

  search(text: string | null): void {
    this.set({ searchTerm: text });
    clearTimeout(this.typing);
    this.typing = setTimeout(() => this.fetchTeam(), searchDebounceInterval);
  }

  refreshTeam(): Promise<void> {
    this._flushCache();
    return this.fetchTeam();
  }

  fetchHolidays(year: string | null): Promise<void> {
    return this.load('holidays', year, this.indexAt('/vantro/holidays.php', { year }), recordsIn);
  }

  fetchPolicies(): Promise<void> {
    const answer = this.indexAt('/vantro/policies.php', undefined, { cache: false });
    return this.load('policies', null, answer, readPolicies);
  }

  selectPolicy(policy: Policy): void {
    this.set({ selectedPolicy: policy });
  }

  /** Rows stay while they are loaded anew, but never under another heading. */
  private async load<Name extends keyof HubLists>(
    list: Name,
    heading: string | null,
    question: Promise<Outcome<unknown>>,
    read: (answer: unknown) => HubLists[Name]['rows'],
  ): Promise<void> {
    const isSame = heading === this.headings[list];
    this.headings[list] = heading;
    this.show(list, { loading: true, failed: false, ...(!isSame && { rows: [] }) });
    const answer = await question;
    if (isDropped(answer)) return;
    this.show(list, { loading: false, failed: !answer.ok, ...(answer.ok && { rows: read(answer.value) }) });
  }

  private show(list: keyof HubLists, changes: Partial<HubList<unknown>>): void {
    this.update((state) => {
      Object.assign(state[list], changes);
    });
  }
}

const readTeam = (answer: unknown): TeamSection[] =>
  recordsIn<TeamSection>(answer).map((section) => ({ ...section, items: recordsIn(section.items) }));

const readPolicies = (answer: unknown): Policy[] =>
  recordsIn<Policy>(Object(answer).policies).map((policy) => ({ ...policy, menus: recordsIn(policy.menus) }));
