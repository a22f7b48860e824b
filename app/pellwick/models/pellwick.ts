import type { EventBus } from '../../context/bus';
import { PellwickFeedback } from './pellwick_feedback';
import { PellwickScoreboard } from './pellwick_scoreboard';

/** An event at which employees visit stalls and rate them. */
export class Pellwick {
  readonly feedback: PellwickFeedback;
  readonly scoreboard: PellwickScoreboard;

  constructor(bus: EventBus) {
    this.feedback = new PellwickFeedback(bus);
    this.scoreboard = new PellwickScoreboard(bus);
  }

  getState() {
    return { feedback: this.feedback.getState().digest, scoreboard: this.scoreboard.getState() };
  }
}
