import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import type { FormState } from '../../lib/state_machine/types';

export interface ProfileState {
  /** Unset until the profile was first shown. */
  readonly actionable?: FormState;
  /** Whether the profile is being filled in; null until the user has chosen that, or gone back to reading it. */
  readonly edit_dsl: boolean | null;
  /** The tab that was chosen last, or that a notification leads to. */
  readonly tab: string | null;
}

const PROFILE_PATH = '/vantro/partner_profile_update.php';
const NOTHING_CHOSEN = { edit_dsl: null, tab: null };

/** The profile that a partner keeps: it can be read, and filled in as a form. */
export class ProfileAction extends FeatureModel<ProfileState> {
  protected state: ProfileState = NOTHING_CHOSEN;
  readonly actionable = new FormStateMachine({
    context: this,
    path: PROFILE_PATH,
    submitPath: PROFILE_PATH,
    keeps: 'forVisit',
  });

  /** Takes the form's newest state. */
  withSubState(form: FormState): void {
    this.set({ actionable: form });
  }

  init(): Promise<void> {
    return this.actionable.init({ id: 'ReferralPartnerProfile' });
  }

  takeAction(): Promise<void> {
    return this.actionable.takeAction({ success: () => this.reload() });
  }

  updateProfileEditStatus(isEdited: boolean): void {
    this.set({ edit_dsl: isEdited });
  }

  updateTab(tab: string): void {
    this.set({ tab });
  }

  private reload(): Promise<void> {
    this.update((state) => Object.assign(state, NOTHING_CHOSEN));
    return this.init();
  }
}
