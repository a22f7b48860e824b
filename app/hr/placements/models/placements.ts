import { FeatureModel } from '../../../context/feature_model';

export interface PlacementsState {
  /** The ids of the chosen campus and of its drive. */
  readonly selectedCollege: string | null;
  readonly selectedDrive: string | null;
  readonly searchTerm: string;
}

const NOTHING_CHOSEN: PlacementsState = { selectedCollege: null, selectedDrive: null, searchTerm: '' };

/** The candidates of recruitment drives, and what the user thinks of them. */
export class Placements extends FeatureModel<PlacementsState> {
  protected state = NOTHING_CHOSEN;

  /** Leaves nothing of one user to the next. */
  reset(): void {
    this.replace(NOTHING_CHOSEN);
  }
}
