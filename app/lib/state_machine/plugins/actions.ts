import type { Constructor } from '../../../mixins/deferrable';
import type { SubmittableForm } from '../submittable_form';

/**
 * The operations of composite fields that every form object has, such as adding a contact. They are mixed in
 * from the inside out: contacts, images, address, quotations, address select, lead contacts, questions. Of two
 * operations with one name the later one counts.
 */
export const CompositeActions = <Base extends Constructor<SubmittableForm>>(base: Base): Base => base;
