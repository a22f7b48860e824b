import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import { returnPath } from '../../lib/customers/return_path';
import { isSameId } from '../../lib/forms/choices';
import { MinLength, Required, WholeNumeric } from '../../lib/forms/validators';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import type { FormState } from '../../lib/state_machine/types';
import { isEmpty } from '../../lib/util';
import { recordsIn } from '../../lib/values';
import type { Constructor } from '../../mixins/deferrable';
import type { CustomerForm } from './composite_fields';
import type { CustomerBook } from './customer_book';

/** What the server has on record of a customer. */
interface ContactDetails {
  readonly contact_details?: readonly unknown[] | null;
  readonly address_details?: Readonly<Record<string, unknown>> | null;
  readonly cust_name?: string | null;
  readonly can_edit_cust_name?: unknown;
  readonly interested_product_details?: readonly unknown[] | null;
  /** By field. */
  readonly business_details?: Readonly<Record<string, unknown>> | null;
}

const INDEX = '/customers/index';
const OFFSET = 'editable';
const ADDRESS = 'customer_address';
const PINCODE_CHECKS = [Required(), WholeNumeric(), MinLength(6)];

/** Gives the customer book the form that corrects a customer's record. */
export function CustomerEditable<Base extends Constructor<CustomerBook>>(base: Base) {
  abstract class EditableModel extends base {
    readonly editable: CustomerForm = new FormStateMachine({
      context: this,
      path: '/vantro/get_meta_for_next_action_form.php',
      submitPath: '/vantro/customer_contact_edit_submit.php',
      purpose: 'customer_edit',
      offset: OFFSET,
      postCompile: () => this.fillInRecord(),
    });
    private edited: string | undefined;
    /** The fields that still wait for the customer's record. */
    private waiting: FormStateMachine['fields'] | undefined;

    /** The definition is the same for every customer; the record comes after it. */
    initEdit(custId: string): Promise<void> {
      this.edited = custId;
      return this.editable.init({ id: custId });
    }

    /** Until the customer's record is in, the form counts as loading: it would be saved half empty. */
    override withSubState(form: FormState, offset: string, preOffset?: string): void {
      const waits = offset === OFFSET && this.waiting === this.editable.fields;
      super.withSubState(waits ? { ...form, loading: true } : form, offset, preOffset);
    }

    customerEditPincodeSelected(pincode: string): void {
      const { editable } = this;
      const { fields } = editable;
      const present = editable.getCustomerAddress?.(ADDRESS)?.getState().pincode.value;
      if (isSameId(pincode, present) || PINCODE_CHECKS.some((check) => check(pincode))) return;
      this.bus.trigger(events.address.forPincode, pincode, (address) => {
        if (editable.fields !== fields) return;
        this.fillInAddress(Object.entries(address).filter(([, value]) => !isEmpty(value)));
        editable.publish();
      });
    }

    async doEdit(): Promise<void> {
      const { customer } = this;
      if (!customer) return;
      const { cust_id: id } = customer;
      // The history can lead back to the form after another customer was looked at.
      if (!isSameId(id, this.edited)) return this.initEdit(id);
      await this.editable.takeAction({ id, custId: id, success: () => this.onEditSuccess(customer) });
    }

    /** Asks once for each form that was built, and fills in no other one. */
    private async fillInRecord(): Promise<void> {
      const { fields } = this.editable;
      this.waiting = fields;
      const query = { lead_code: this.edited };
      const answer = await this.indexAt<ContactDetails | null>(
        '/vantro/get_customer_contact_details.php',
        query,
      );
      if (this.editable.fields !== fields) return;
      this.waiting = undefined;
      if (answer.ok) this.fillIn(answer.value ?? {});
      this.editable.takeUpUnsaved();
      this.editable.publish();
    }

    private fillIn(record: ContactDetails): void {
      const { editable } = this;
      for (const person of recordsIn(record.contact_details))
        editable.putCustomer?.('customer_contacts', person);
      this.fillInAddress(Object.entries(record.address_details ?? {}));

      const { cust_name: name, can_edit_cust_name: canRename } = record;
      editable.getField('cust_name')?.setValue(name ?? null);
      editable.define('cust_name', { disabled: Boolean(name) && !canRename });

      const { interested_product_details: products, business_details: business } = record;
      if (products && editable.getField('interested_products')) {
        editable.autoSave('interested_products', products.join(','));
      }
      for (const [fieldId, value] of Object.entries(business ?? {})) editable.autoSave(fieldId, value);
    }

    private fillInAddress(attributes: readonly (readonly [attribute: string, value: unknown])[]): void {
      for (const [attribute, value] of attributes) {
        this.editable.updateAddress?.(ADDRESS, attribute, value, false);
      }
    }

    /** Without a page to bring up to date at the opener's, the search is. */
    private onEditSuccess(customer: CustomerSummary): void {
      const search = {
        origin: INDEX,
        replayEvent: events.customers.search,
        args: [this.state.digest.searchTerm],
      };
      const opener = customer.origin && customer.replayEvent ? customer : search;
      this.choose(null);
      this.bus.trigger(events.models.customer_changed);
      const { goBack, replay } = returnPath(this.bus, opener, INDEX);
      goBack();
      replay();
    }
  }
  return EditableModel;
}
