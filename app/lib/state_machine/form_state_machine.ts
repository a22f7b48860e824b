import type { InitOptions } from './form_options';
import { SubmittableForm } from './submittable_form';

/**
 * One form that the server describes: it is loaded, filled in by the rules of its definition, and submitted.
 *
 *     readonly actionable = new FormStateMachine({ context: this, path: '/form.php', submitPath: '/save.php' });
 *
 * What follows from its answers besides are `rules`, which are made anew with each record.
 */
export class FormStateMachine<Subject = unknown> extends SubmittableForm {
  override get subject(): Subject | null {
    return super.subject as Subject | null;
  }

  override init(init: InitOptions<Subject> = {}): Promise<void> {
    return super.init(init);
  }
}
