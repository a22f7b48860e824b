import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { CampusesState } from '../models/campuses';

const { saveModel } = events.hr.placements;

type Choice = Pick<CampusesState, 'selectedCollege' | 'selectedDrive'>;

/** The drive in hand, with its campus. */
export const driveIn = ({ selectedCollege, selectedDrive }: CampusesState): Choice | null =>
  selectedDrive ? { selectedCollege, selectedDrive } : null;

/** Has in hand again what a page was about. */
export function chooseDrive({ selectedCollege, selectedDrive }: Choice): void {
  BUS.trigger(saveModel, 'clg', selectedCollege ?? '');
  BUS.trigger(saveModel, 'drive', selectedDrive ?? '');
}
