/*
 * Searches employees on the server and turns the records into pairs of label and value for the
 * search box. The former options stay while a search runs, and a failed search only ends the
 * loading.
 */
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';

interface EmployeeChoice {
  /** The employee's name. */
  readonly label: string;
  /** The employee's id. */
  readonly value: string;
}

export interface ImpersonationsState {
  readonly loading: boolean;
  readonly options: readonly EmployeeChoice[];
}

const NOBODY_FOUND: ImpersonationsState = { loading: false, options: [] };

/** Finds the employees whom an administrator may act as. */
export class Impersonations extends Deferrable(FeatureModel<ImpersonationsState>, {
  cache: true,
  showError: false,
}) {
  override readonly path = '/vantro/get_employee_for_role_switch.php';
  protected state = NOBODY_FOUND;

  async optionsFor(searchText: string): Promise<void> {
    this.set({ loading: true });
    // A text that was searched before can be answered from the cache.
    const answer = await this.get<unknown>({ search: searchText });
    // When a later search has taken the place of this one, loading has to stay true until the
    // later answer is there.
    if (isDropped(answer)) return;
    this.update((state) => {
      state.loading = false;
      if (!answer.ok) return;
      const employees = recordsIn<{ id: string; name: string | null }>(answer.value);
      state.options = employees.map(({ id, name }) => ({ label: name ?? '', value: id }));
    });
  }
}
