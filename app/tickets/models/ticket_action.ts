/*
 * Runs the form for a new ticket through a shared state machine: `init` opens it, `takeAction`
 * sends it and, on success, leads to the list.
 */
import { events } from '../../context/events';
import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { showList } from './tickets_list';

/** The form for a new ticket. What is put in waits until it is sent. */
export class TicketAction extends StateFusion(FeatureModel<WithForms>) {
  protected state: WithForms = { digest: {} };
  readonly actionable = new FormStateMachine({
    context: this,
    path: '/vantro/get_meta_for_next_action_form.php',
    submitPath: '/vantro/reminder_next_action_submit.php',
    purpose: 'new_support',
  });

  init(): Promise<void> {
    // A ticket that is yet to be made has no id.
    return this.actionable.init({ id: null });
  }

  takeAction(): Promise<void> {
    return this.actionable.takeAction({
      success: (saved) => {
        // Goes first, so that `showList` does not meet a cached list without the new ticket.
        this.bus.trigger(events.ticketEntry.flushCache);
        showList(this.bus, saved);
      },
    });
  }
}
