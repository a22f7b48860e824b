import { events } from '../../context/events';
import { FormField } from '../forms/form_field';
import { type Failure, isOffline } from '../outcome';
import { request } from '../request';
import type { CompiledForm } from './compiled_form';
import { submissionFailure } from './failure_messages';
import type { SubmitOptions, SubmittableData } from './form_options';
import { LoadableForm } from './loadable_form';
import { type SubmissionAnswer, SubmissionSteps } from './submission_steps';
import { type Submission, submittableData } from './submittable_data';
import type { FormDefinition } from './types';

const SYNC_PATH = '/vantro/new_lead.php?purpose=sync_offline_leads';

/** Takes a filled-in form back to the server. */
export class SubmittableForm extends LoadableForm {
  /** What is on its way to the server. */
  private submission: (Submission & { readonly isDraft: boolean }) | undefined;
  /** Settles once the server's answer to it has been dealt with. */
  private answered: Promise<void> | undefined;
  private readonly steps = new SubmissionSteps(this.options.submitPath);
  private isSyncing = false;

  /** The user goes on filling in the form while a draft of it is saved. */
  protected override get isBusy(): boolean {
    return super.isBusy || this.submission?.isDraft === false;
  }

  /** Submits the form, unless it isn't valid or a submission is already running. */
  async takeAction(options: SubmitOptions = {}): Promise<void> {
    const { skipValidation: isDraft = false } = options;
    // The server must not get a draft after the form itself.
    if (this.submission?.isDraft && !isDraft) await this.answered;
    const { form } = this;
    if (!form || form.fields.length === 0 || this.submission) return;
    if (!isDraft && !this.getState().validations.model) {
      console.warn('Skipping Submit...');
      return;
    }
    this.submission = { ...submittableData(form, this.givenData(options)), isDraft };
    this.publish();
    this.answered = this.submit(form, this.submission, options);
    await this.answered;
  }

  /** Posts leads that were kept on the phone while it was offline. */
  async syncOfflineLeads(leads?: readonly unknown[] | null): Promise<void> {
    if (!leads?.length || this.isSyncing) return;
    this.isSyncing = true;
    const outcome = await request(SYNC_PATH, { method: 'POST', json: leads });
    this.isSyncing = false;
    if (outcome.ok) this.bus.trigger(events.new_lead.postSync, outcome.value);
    else console.warn('Problem in syncing offline saved leads');
    this.bus.trigger(events.models.changed);
  }

  protected override take(definition: FormDefinition): void {
    super.take(definition);
    const accepted = this.unsaved?.read().accepted;
    if (accepted && this.form) this.steps.resume(this.form, accepted);
  }

  override forget(): void {
    this.submission = undefined;
    super.forget();
  }

  /** What goes along with the fields. The caller's own values win. */
  private givenData({ data, type, id = null, custId = null }: SubmitOptions): SubmittableData {
    const purpose = type ?? this.options.purpose ?? null;
    const { purpose: ownPurpose = purpose, id: ownId = id, cust_id: ownCustId = custId } = data ?? {};
    return { ...data, purpose: ownPurpose, id: ownId, cust_id: ownCustId };
  }

  private async submit(
    form: CompiledForm,
    submission: Submission,
    { skipValidation: isDraft, custId, ...options }: SubmitOptions,
  ): Promise<void> {
    const isWanted = () => this.submission === submission;
    const { unsaved } = this;
    unsaved?.note({ isSending: true });
    const outcome = await this.steps.send(form, submission.body, isWanted, (accepted) =>
      unsaved?.note({ accepted }),
    );
    if (!isWanted()) return;

    if (outcome.ok && !isDraft) unsaved?.forget();
    // Without an answer it may have arrived all the same.
    else if (outcome.ok || !isOffline(outcome)) unsaved?.note({ isSending: false });
    this.submission = undefined;
    if (outcome.ok && !isDraft) this.close(form, submission, outcome.value, custId);
    this.publish();
    this.bus.trigger(events.appointmentList.flushCache);
    if (!outcome.ok) this.tellFailure(outcome, submission, options);
    else if (isDraft) this.tellDraft();
    else this.tellSuccess(outcome.value, options.success);
  }

  /** Hands on what other features do with an accepted form, and empties it. */
  private close(
    form: CompiledForm,
    { escalation }: Submission,
    answer: SubmissionAnswer,
    custId: string | null = null,
  ): void {
    const accepted = {
      custId: custId || textOf(answer.lead_code),
      attachmentId: textOf(answer.attachment_id),
      attachmentPurpose: textOf(answer.attachment_purpose),
    };
    for (const { element } of form.fields) {
      if (!(element instanceof FormField)) element?.formAccepted?.(accepted);
    }
    this.bus.trigger(events.new_lead.submitEscalation, escalation, answer);
    if (this.form === form) this.form = undefined;
  }

  private tellSuccess({ message }: SubmissionAnswer, success?: () => void): void {
    const text = textOf(message);
    if (text) this.bus.trigger(events.ui.alert, text, 'Info', success);
    else success?.();
  }

  private tellDraft(): void {
    this.bus.trigger(events.devDailyReport.deleteLocal);
    this.bus.trigger(events.ui.alert, 'Draft saved successfully!');
  }

  private tellFailure(reason: Failure, submission: Submission, { failure, saveLocal }: SubmitOptions): void {
    // Values that the server has would come back to it a second time from the phone.
    const keep = isOffline(reason) && !this.steps.lacksOnlyFiles ? saveLocal : undefined;
    if (!keep) this.bus.trigger(events.ui.alert, submissionFailure(reason), 'Info');
    failure?.();
    keep?.(submission.body, submission.escalation, submission.picturesTaken);
  }
}

const textOf = (value: unknown): string | null =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : null;
