import { SubmittableForm } from './submittable_form';

/**
 * One form that the server describes: it is loaded, filled in by the rules of its definition, and submitted.
 *
 *     readonly actionable = new FormStateMachine({ context: this, path: '/form.php', submitPath: '/save.php' });
 *
 * What follows from its answers besides are `rules`, which are made anew with each record.
 */
export class FormStateMachine extends SubmittableForm {}
