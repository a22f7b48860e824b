import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';

/** Somebody who works for a partner. */
export interface PartnerEmployee {
  readonly id: string;
  readonly name: string;
  readonly active?: boolean;
  readonly designation?: string | null;
  readonly role?: string | null;
  readonly email?: string | null;
  readonly phone?: string | null;
  readonly mobile?: string | null;
  readonly start_date?: string | null;
  /** What the form says of the employee now, by field. */
  readonly form_elements?: Readonly<Record<string, unknown>> | null;
}

export interface EmployeesListState {
  /** Null until they have been loaded. */
  readonly items: readonly PartnerEmployee[] | null;
  readonly totalCount: number;
  readonly loading: boolean;
  readonly failed: boolean;
}

const NOBODY: EmployeesListState = { items: null, totalCount: 0, loading: false, failed: false };

interface Answer {
  readonly total_count?: number;
  readonly partners_employees_list?: unknown;
}

/** The partner's employees, as the server has them at each visit. */
export class PartnersEmployeesList extends Deferrable(FeatureModel<EmployeesListState>) {
  protected state = NOBODY;
  override readonly path = '/vantro/partners_employees_list.php';

  async fetch(): Promise<void> {
    this.set({ loading: true, failed: false });
    const answer = await this.get<Answer | null>();
    if (isDropped(answer)) return;
    const { total_count = 0, partners_employees_list } = (answer.ok && answer.value) || {};
    this.set({
      loading: false,
      failed: !answer.ok,
      ...(answer.ok && { totalCount: total_count, items: recordsIn(partners_employees_list) }),
    });
  }
}
