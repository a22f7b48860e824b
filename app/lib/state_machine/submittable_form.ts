/*
 * Submits a form and settles what becomes of its answers. `takeAction` checks the form, records
 * the submission on the current opening and starts `submit`, which sends through `send` and then
 * goes the way of a success, a draft or a failure. The state lies on the opening that was current
 * at the start, so a late answer reaches the right one even if `this.opening` has been replaced.
 * While `opening.submission` is set, no other submission of that opening begins.
 */
import { events } from '../../context/events';
import { pageInView, presentPage } from '../../mixins/page_in_view';
import { saving } from '../../mixins/saving';
import { offerWayBack } from '../../mixins/way_back';
import type { SubmissionAnswer } from '../../mixins/write';
import { submissionAnswer, textOf } from '../../mixins/write';
import { leaveTextBox } from '../leave_text_box';
import { type Failure, isOffline, type Outcome, rejectsSession } from '../outcome';
import { handOnAccepted } from './accepted_form';
import type { CompiledForm } from './compiled_form';
import { noteDone } from './done_forms';
import { submissionFailure } from './failure_messages';
import type { SubmitOptions, SubmittableData } from './form_options';
import { LoadableForm } from './loadable_form';
import type { Opening, Sent } from './opening';
import { sendForm } from './submission_steps';
import { submittableData } from './submittable_data';
import type { FormDefinition } from './types';

/** Takes a filled-in form back to the server. */
export class SubmittableForm extends LoadableForm {
  /** What would be sent of the fields as they are now. */
  get values(): SubmittableData {
    return this.form ? submittableData(this.form, {}).body : {};
  }

  /** Submits the form, unless it isn't valid or is on its way already. */
  async takeAction(options: SubmitOptions = {}): Promise<void> {
    const { skipValidation: isDraft = false } = options;
    // What is still being typed belongs to it.
    if (!isDraft) leaveTextBox();
    const { opening } = this;
    // The server must not get a draft after the form itself.
    if (opening.submission?.isDraft && !isDraft) await opening.answered;
    const { form } = opening;
    // A draft that was waited for has cleared its submission by now. Nothing is awaited between
    // this check and the assignment below, so two quick calls can't both pass.
    if (!form || form.fields.length === 0 || opening.submission) return;
    if (!isDraft && !form.getContents().validations.model) {
      console.warn('Skipping Submit...');
      return;
    }
    const isPageOpen = pageInView(this.options.pages);
    opening.isBegun = true;
    const sent: Sent = {
      ...submittableData(form, this.givenData(options)),
      isDraft,
      // Worked out at each call, because the user can leave at any time before the answer is dealt
      // with.
      wasLeft: () => this.opening !== opening || !isPageOpen(),
      page: presentPage(),
    };
    opening.submission = sent;
    opening.submitError = undefined;
    this.publish();
    // The promise is stored as well as awaited, so that a form submitted after a draft can wait
    // for the draft's end.
    opening.answered = saving(this.submit(opening, form, sent, options));
    opening.unsaved?.follow(opening.answered);
    await opening.answered;
  }

  /**
   * Puts back an answer that was noted when the values had arrived but the files hadn't. `send`
   * can then go on with the files alone.
   */
  protected override take(definition: FormDefinition): void {
    super.take(definition);
    this.opening.accepted = this.opening.unsaved?.read().accepted;
  }

  /** What goes along with the fields. The caller's own values win. */
  private givenData({ data, type, id = null, custId = null, send }: SubmitOptions): SubmittableData {
    if (send) return { ...data };
    const purpose = type ?? this.options.purpose ?? null;
    // Defaults replace only undefined, so a null from the caller stands: `data: { id: null }`
    // beside `id: '4'` gives null.
    const { purpose: ownPurpose = purpose, id: ownId = id, cust_id: ownCustId = custId } = data ?? {};
    return { ...data, purpose: ownPurpose, id: ownId, cust_id: ownCustId };
  }

  private async submit(
    opening: Opening,
    form: CompiledForm,
    sent: Sent,
    options: SubmitOptions,
  ): Promise<void> {
    const { unsaved } = opening;
    const { coming } = form;
    if (coming.length > 0) {
      await Promise.all(coming);
      if (this.bus.closed.aborted) return;
    }
    // After a restart nobody has to look for a draft before the next one is saved.
    if (!sent.isDraft) unsaved?.note({ isSending: true });
    const outcome = await this.send(opening, form, sent, options);
    const isClosed = this.bus.closed.aborted;
    // A rejected session counts as gone, too. The answers of such a user are noted as awaited,
    // those of a draft never.
    const isGone = isClosed || sent.wasLeft() || (!outcome.ok && rejectsSession(outcome));
    const failed = { isSending: false, isAwaited: !sent.isDraft && isGone };
    // Whoever sent it has signed out.
    if (isClosed) {
      // Nobody is left to be told, so only the stored answers are settled. If the server has the
      // values but not the files, the note about that stays as it is.
      if (outcome.ok && !sent.isDraft) unsaved?.forget();
      else if (!opening.accepted) unsaved?.note(failed);
      return;
    }

    opening.submission = undefined;
    // After a failure the accepted answer is kept, so that the next attempt needn't repeat the
    // values.
    if (outcome.ok) opening.accepted = undefined;
    opening.submitError = outcome.ok ? undefined : submissionFailure(outcome);
    if (outcome.ok && !sent.isDraft) this.empty(opening);
    else if (outcome.ok) unsaved?.note({ isSending: false, accepted: undefined });
    else unsaved?.note(failed);
    this.publish();
    this.bus.trigger(events.appointmentList.flushCache);

    if (!outcome.ok) this.followFailure(opening, sent, outcome, options);
    else if (sent.isDraft) this.tellDraft();
    else {
      handOnAccepted(this.bus, form, sent, outcome.value, options.custId);
      this.followSuccess(sent, outcome.value, options);
    }
  }

  private async send(
    opening: Opening,
    form: CompiledForm,
    { body }: Sent,
    { send, accepted }: SubmitOptions,
  ): Promise<Outcome<SubmissionAnswer>> {
    const values = JSON.stringify(body);
    // An earlier answer holds only for exactly the same values, compared as JSON text. After a
    // change to any of them they are sent again.
    if (opening.accepted?.values !== values) opening.accepted = undefined;
    // Called as soon as the values are accepted and before the files go, so a failed upload finds
    // the answer already noted.
    const hasAccepted = (answer: SubmissionAnswer) => {
      opening.accepted = { values, answer };
      opening.unsaved?.note({ accepted: opening.accepted });
      accepted?.();
    };
    // A caller's own `send` gets the values alone, and gets them again even if they were accepted
    // before.
    if (send) {
      const outcome = submissionAnswer(await send(body));
      if (outcome.ok) hasAccepted(outcome.value);
      return outcome;
    }
    const { submitPath } = this.options;
    // Only a closed bus holds the files back. Leaving the page doesn't.
    const isWanted = () => !this.bus.closed.aborted;
    return sendForm({ submitPath, form, body, answered: opening.accepted?.answer, hasAccepted, isWanted });
  }

  private followSuccess({ wasLeft }: Sent, answer: SubmissionAnswer, { success }: SubmitOptions): void {
    const next = () => success?.({ answer, wasLeft: wasLeft() });
    const text = textOf(answer.message);
    if (text) this.bus.trigger(events.ui.alert, text, 'Info', next);
    else next();
  }

  private tellDraft(): void {
    this.bus.trigger(events.devDailyReport.deleteLocal);
    this.bus.trigger(events.ui.alert, 'Draft saved successfully!');
  }

  private followFailure(
    opening: Opening,
    { body, escalation, picturesTaken, isDraft, wasLeft, page }: Sent,
    reason: Failure,
    { failure, saveLocal }: SubmitOptions,
  ): void {
    // Values that the server has would come back to it a second time from the phone.
    const store = isOffline(reason) && !opening.accepted ? saveLocal : undefined;
    const message = submissionFailure(reason);
    // Someone who has left the page is offered a way back to it instead of an alert, except for a
    // draft.
    if (!store && wasLeft() && !isDraft) offerWayBack(this.bus, page, message, Boolean(opening.accepted));
    else if (!store && !this.options.showsErrors) this.bus.trigger(events.ui.alert, message, 'Info');
    failure?.(reason);
    // The form is emptied only if the store reports that it took the values. Otherwise they stay
    // for another attempt.
    if (!store?.(body, escalation, picturesTaken, wasLeft())) return;
    this.empty(opening);
    this.publish();
  }

  /** Leaves nothing of an entry that is stored, so that it can't be sent twice. */
  private empty(opening: Opening): void {
    opening.form = undefined;
    noteDone(opening.about, true);
    this.end(opening);
  }
}
