/*
 * Joins the four recruitment models and carries between them what they don't know of each other.
 * The chosen drive goes from the campuses to the summary and the candidates with each fetch, and
 * an assessed candidate is reported back to the list.
 */
import type { EventBus } from '../../../context/bus';
import type { Candidate, Standing } from '../../../context/events/placements';
import { Assessment } from './assessment';
import { Campuses } from './campuses';
import { CandidateList } from './candidate_list';
import { GDSummary } from './gd_summary';

/** The candidates of recruitment drives, and what the user thinks of them. */
export class Placements {
  readonly campuses: Campuses;
  readonly summary: GDSummary;
  readonly candidates: CandidateList;
  readonly assessment: Assessment;

  constructor(bus: EventBus) {
    this.campuses = new Campuses(bus);
    this.summary = new GDSummary(bus);
    this.candidates = new CandidateList(bus);
    this.assessment = new Assessment(bus, (candidate) => this.candidates.dropRow(candidate));
  }

  getState() {
    return {
      campuses: this.campuses.getState(),
      summary: this.summary.getState(),
      candidates: this.candidates.getState(),
      assessment: this.assessment.getState(),
    };
  }

  /** Nothing of the last drive may stand under the name of another. */
  saveModel(select: 'clg' | 'drive', id: string): void {
    this.campuses.saveModel(select, id);
    // Both resets also drop answers under way, so a late one for the old drive can't fill the new
    // one.
    this.summary.reset();
    this.candidates.reset();
  }

  fetchSummary(): Promise<void> {
    // Otherwise a late failure of the campuses could still raise its alert.
    this.campuses.stopLoading();
    return this.summary.fetch(this.campuses.chosen);
  }

  fetchCandidates(): Promise<void> {
    return this.candidates.fetch(this.campuses.chosen);
  }

  assess(purpose: string, candidate: Candidate, standing = this.standing): Promise<void> {
    return this.assessment.init(purpose, candidate, standing);
  }

  /**
   * Read when the form is opened. Right after saveModel('clg', '3') it has campus '3', drive null
   * and status undefined.
   */
  private get standing(): Standing {
    return { ...this.campuses.chosen, status: this.candidates.getState().selectedData?.id };
  }
}
