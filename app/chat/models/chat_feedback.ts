/*
 * Wraps a form state machine that loads the rating form and submits it with the id of the visit,
 * which the caller passes in. A rating that succeeds is announced as `flush` on the bus, and that
 * empties the chat.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';

/**
 * Opening the form and dropping its unsaved input both use this record, so they concern the same
 * form.
 */
const FORM = { id: 'chat_feedback' };

/** The form in which the user rates a chat. */
export class ChatFeedback {
  readonly actionable: FormStateMachine;

  constructor(private readonly bus: EventBus) {
    this.actionable = new FormStateMachine({
      bus,
      path: '/vantro/chat_feedback_meta_form.php',
      submitPath: '/vantro/update_chat_feedback.php',
    });
  }

  getState() {
    return { actionable: this.actionable.getState() };
  }

  init(): Promise<void> {
    return this.actionable.init(FORM);
  }

  takeAction(visitId: string | null): Promise<void> {
    return this.actionable.takeAction({
      data: { visit_id: visitId },
      success: () => this.bus.trigger(events.chat.flush),
    });
  }

  startOver(): void {
    this.actionable.dropUnsaved(FORM);
    this.actionable.close();
  }
}
