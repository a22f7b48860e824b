/*
 * Holds the form for feedback and the scoreboard, both on the same bus, and joins their states for
 * the views.
 */
import type { EventBus } from '../../context/bus';
import { EntryForm } from '../../lib/state_machine/entry_form';
import { PellwickScoreboard } from './pellwick_scoreboard';

/** An event at which employees visit stalls and rate them. */
export class Pellwick {
  readonly feedback: EntryForm;
  readonly scoreboard: PellwickScoreboard;

  constructor(bus: EventBus) {
    this.feedback = new EntryForm(bus, {
      path: '/vantro/get_scorecard_rating_meta_form.php',
      submitPath: '/vantro/scorecard_rating_submit.php',
    });
    this.scoreboard = new PellwickScoreboard(bus);
  }

  getState() {
    // Only the digest of the form is passed on, so views read feedback.actionable without a step
    // between.
    return { feedback: this.feedback.getState().digest, scoreboard: this.scoreboard.getState() };
  }
}
