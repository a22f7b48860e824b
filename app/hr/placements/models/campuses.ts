import { events } from '../../../context/events';
import { FeatureModel } from '../../../context/feature_model';
import { isDropped, UPDATE_REQUIRED } from '../../../lib/outcome';
import type { OptionRecord } from '../../../lib/state_machine/views/lib';
import { recordsIn } from '../../../lib/values';
import { Deferrable } from '../../../mixins/deferrable';
import { pageInView } from '../../../mixins/page_in_view';
import { router } from '../../../routes';

export interface Drive extends OptionRecord {
  readonly name: string;
}

export interface Campus extends Drive {
  readonly drives: readonly Drive[];
}

export interface CampusesState {
  /** Null until they have been asked for. */
  readonly colleges: readonly Campus[] | null;
  /** The ids of the chosen campus and of its drive. */
  readonly selectedCollege: string | null;
  readonly selectedDrive: string | null;
  readonly loading: boolean;
}

/** The chosen drive as the server takes it. */
export interface ChosenDrive {
  readonly campus: string | null;
  readonly drive: string | null;
}

export const RECRUITMENT_PATH = '/vantro/recruitment.php';

const NOTHING_CHOSEN: CampusesState = {
  colleges: null,
  selectedCollege: null,
  selectedDrive: null,
  loading: false,
};

/** The campuses where the company looks for candidates, and the drive that the user takes part in. */
export class Campuses extends Deferrable(FeatureModel<CampusesState>) {
  protected state = NOTHING_CHOSEN;
  override readonly path = RECRUITMENT_PATH;

  get chosen(): ChosenDrive {
    const { selectedCollege: campus, selectedDrive: drive } = this.state;
    return { campus, drive };
  }

  /** Without campuses there is nothing to do on the page, so the user returns from it. */
  async fetchClgDrives(): Promise<void> {
    const isPageOpen = pageInView();
    this.set({ loading: true });
    const answer = await this.get<unknown>({ purpose: 'college_drives' });
    if (isDropped(answer)) return;
    this.set({ loading: false, ...(answer.ok && { colleges: campusesIn(answer.value) }) });
    if (answer.status === UPDATE_REQUIRED || answer.ok || !isPageOpen()) return;
    this.bus.trigger(events.ui.alert, 'Problem in fetching Recruitment details', 'Info', () => {
      if (isPageOpen()) router.back(1, '/hr/index');
    });
  }

  /** For when the user has gone on with the drive that was chosen before. */
  stopLoading(): void {
    this.dropAnswers();
    this.set({ loading: false });
  }

  /** A drive belongs to its campus, so another campus leaves none chosen. */
  saveModel(select: 'clg' | 'drive', id: string): void {
    this.set(select === 'clg' ? { selectedCollege: id, selectedDrive: null } : { selectedDrive: id });
  }
}

const campusesIn = (answer: unknown): Campus[] =>
  recordsIn<Campus>(Object(answer).colleges).map((campus) => ({
    ...campus,
    drives: recordsIn(campus.drives),
  }));

const withId = <Entry extends Drive>(entries: readonly Entry[] | null | undefined, id: string | null) =>
  entries?.find((entry) => String(entry.id) === id);

/** What is chosen, as long as the server still knows it. */
export const chosenCampus = ({ colleges, selectedCollege }: CampusesState): Campus | undefined =>
  withId(colleges, selectedCollege);
export const chosenDrive = (campuses: CampusesState): Drive | undefined =>
  withId(chosenCampus(campuses)?.drives, campuses.selectedDrive);
