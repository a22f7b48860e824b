import { SubmittableForm } from './submittable_form';

/**
 * One form that the server describes: it is loaded, filled in by the rules of its definition, and submitted.
 *
 *     readonly actionable = new FormStateMachine({ context: this, path: '/form.php', submitPath: '/save.php' });
 *
 * A feature whose forms have order lines mixes in what these can do:
 *
 *     class QuotationForm extends QuotationsActions(FormStateMachine) {}
 */
export class FormStateMachine extends SubmittableForm {}
