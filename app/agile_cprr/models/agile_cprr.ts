import type { EventBus } from '../../context/bus';
import type { KeyValueStorage } from '../../lib/storage';
import { AssessmentHistory } from './assessment_history';
import { Assessments } from './assessments';

/** The self-assessments of employees, KPI and ARP, and what was approved of them before. */
export class AgileCPRR {
  readonly assessments: Assessments;
  readonly history: AssessmentHistory;

  constructor(bus: EventBus, storage: KeyValueStorage) {
    this.assessments = new Assessments(bus, storage);
    this.history = new AssessmentHistory(bus);
  }

  getState() {
    return { ...this.assessments.getState(), history: this.history.getState() };
  }
}
