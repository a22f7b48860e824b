import { FeatureModel } from '../../../context/feature_model';
import { FormStateMachine } from '../../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../../lib/state_machine/state_fusion';

export interface PersonalDetailsState extends WithForms {
  /** Whether the details are being filled in; null until the user has chosen that, or gone back to reading them. */
  readonly edit_dsl: boolean | null;
}

const NOT_LOADED: PersonalDetailsState = { digest: {}, edit_dsl: null };

/** What the company knows of the user as a person: it can be read and, where that is allowed, filled in. */
export class PersonalDetails extends StateFusion(FeatureModel<PersonalDetailsState>) {
  protected state = NOT_LOADED;
  readonly form = new FormStateMachine({
    path: '/vantro/personal_details_dsl.php',
    submitPath: '/vantro/personal_details_submit.php',
    keeps: 'forVisit',
    context: this,
  });

  async init(): Promise<void> {
    // What is being saved must not be lost if that fails. It is loaded anew afterwards.
    if (!this.form.getState().loading) await this.form.init({ id: 'PersonalProfile' });
  }

  takeAction(): Promise<void> {
    return this.form.takeAction({ success: () => this.reload() });
  }

  updateProfileEditStatus(isEdited: boolean | null): void {
    this.set({ edit_dsl: isEdited });
  }

  private reload(): Promise<void> {
    this.updateProfileEditStatus(null);
    return this.init();
  }
}
