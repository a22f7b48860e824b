/*
 * Passes the server's answer on, first to the form's special field elements and then as an event
 * with the escalation.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { SubmissionAnswer } from '../../mixins/write';
import { textOf } from '../../mixins/write';
import { FormField } from '../forms/form_field';
import type { CompiledForm } from './compiled_form';
import type { Submission } from './submittable_data';

/** Does in the form's fields, and in other features, what follows once the server has accepted it. */
export function handOnAccepted(
  bus: EventBus,
  { fields }: CompiledForm,
  { escalation }: Submission,
  answer: SubmissionAnswer,
  custId: string | null = null,
): void {
  // An empty `custId` counts as none too; the lead code from the answer then takes its place.
  const accepted = {
    custId: custId || textOf(answer.lead_code),
    attachmentId: textOf(answer.attachment_id),
    attachmentPurpose: textOf(answer.attachment_purpose),
  };
  for (const { element } of fields) {
    // Plain `FormField`s are passed over, and other elements are told only if they have
    // `formAccepted`.
    if (!(element instanceof FormField)) element?.formAccepted?.(accepted);
  }
  bus.trigger(events.new_lead.submitEscalation, escalation, answer);
}
