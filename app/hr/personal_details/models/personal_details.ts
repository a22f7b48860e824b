import { FeatureModel } from '../../../context/feature_model';

export interface PersonalDetailsState {
  /** Whether the details are being filled in; null until the user has chosen that, or gone back to reading them. */
  readonly edit_dsl: boolean | null;
}

const NOTHING_CHOSEN: PersonalDetailsState = { edit_dsl: null };

/** What the company knows of the user as a person. */
export class PersonalDetails extends FeatureModel<PersonalDetailsState> {
  protected state = NOTHING_CHOSEN;

  /** Leaves nothing of one user to the next. */
  reset(): void {
    this.replace(NOTHING_CHOSEN);
  }
}
