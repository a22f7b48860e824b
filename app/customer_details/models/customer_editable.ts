/*
 * Adds to the customer book a form that corrects what is on record of a customer. `initEdit` opens
 * it through `loadForm`, which fetches the form definition and then the record and hands both on
 * as one value; the `begin` rule passes the record to `fillIn`, which spreads it over the fields.
 * Choosing a pincode looks up an address and fills it in by the same path as the record's own
 * address. `doEdit` submits for the customer the form was opened with, and `onEditSuccess` decides
 * whether the page is left and where to.
 */
import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import { returnPath } from '../../lib/customers/return_path';
import type { Address } from '../../lib/forms/address/customer_address';
import { isSameId } from '../../lib/forms/choices';
import type { CustomerContacts } from '../../lib/forms/customer_contacts/customer_contacts';
import type { PersonRecord } from '../../lib/forms/customer_contacts/persons';
import { MinLength, Required, WholeNumeric } from '../../lib/forms/validators';
import { failed, type Outcome, succeeded } from '../../lib/outcome';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import type { FormDefinition } from '../../lib/state_machine/types';
import { isEmpty, recordsIn } from '../../lib/values';
import type { Constructor } from '../../mixins/deferrable';
import type { Saved } from '../../mixins/write';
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
const PURPOSE = 'customer_edit';
const CONTACTS = 'customer_contacts';
const ADDRESS = 'customer_address';
const PINCODE_CHECKS = [Required(), WholeNumeric(), MinLength(6)];

/** Gives the customer book the form that corrects a customer's record. */
export function CustomerEditable<Base extends Constructor<CustomerBook>>(base: Base) {
  abstract class EditableModel extends base {
    readonly editable = new FormStateMachine<CustomerSummary>({
      context: this,
      path: '/vantro/get_meta_for_next_action_form.php',
      submitPath: '/vantro/customer_contact_edit_submit.php',
      purpose: PURPOSE,
      offset: 'editable',
      // A contact person has a page of their own.
      pages: /^#\/customers\/edit/,
      // `record` is not part of the definition that the server sends; `loadForm` puts it beside
      // the definition's properties so that it reaches this rule.
      rules: () => ({ begin: ({ record }) => this.fillIn(record as ContactDetails) }),
    });

    initEdit(custId: string): Promise<void> {
      return this.editable.init({
        subject: this.customer ?? undefined,
        id: custId,
        isOnServer: true,
        load: () => this.loadForm(custId),
      });
    }

    customerEditPincodeSelected(pincode: string): void {
      const { editable } = this;
      const { fields } = editable;
      const present = editable.getElement(ADDRESS) as Address | null;
      const isKnown = isSameId(pincode, present?.getState().pincode.value);
      // A check returns something truthy when it objects, so one objection is enough to skip the
      // lookup: "5600" is numeric but too short for `MinLength(6)`. The pincode that the address
      // already holds isn't looked up again either.
      if (isKnown || PINCODE_CHECKS.some((check) => check(pincode))) return;
      this.bus.trigger(events.address.forPincode, pincode, (address) => {
        // `fields` stands for the form as it was when the address was asked for. If it has been
        // replaced by the time the answer comes, the address belongs to an earlier form and is
        // dropped.
        if (editable.fields !== fields) return;
        // Empty parts are left out, so they don't overwrite what has been entered for them.
        this.fillInAddress(Object.entries(address).filter(([, value]) => !isEmpty(value)));
      });
    }

    async doEdit(): Promise<void> {
      // Taken from the form and not from `this.customer`, which may have become somebody else
      // since the form was opened.
      const { subject: customer } = this.editable;
      if (!customer) return;
      const { cust_id: id } = customer;
      await this.editable.takeAction({
        id,
        custId: id,
        success: (saved) => this.onEditSuccess(customer, saved),
      });
    }

    /**
     * The definition is the same for every customer. There is no form without the customer's record: saved half
     * empty, it would blank what is on record.
     */
    private async loadForm(custId: string): Promise<Outcome<unknown>> {
      const { editable } = this;
      const definition = await editable.indexAt<FormDefinition>(editable.path, { purpose: PURPOSE });
      if (!definition.ok) return definition;
      // Asked for without the cache, unlike the definition: the form has to start from the record
      // as it is now, not as it was before an earlier edit.
      const answer = await editable.indexAt(
        '/vantro/get_customer_contact_details.php',
        { lead_code: custId },
        { cache: false },
      );
      if (!answer.ok) return answer;
      // The single answer is wrapped in a list so that `recordsIn` can sift it. If nothing comes
      // through, `record` is undefined and the load fails instead of opening a form without a
      // record.
      const [record] = recordsIn<ContactDetails>([answer.value]);
      if (!record) return failed('There is no record', { status: answer.status });
      return succeeded({ ...definition.value, record });
    }

    private fillIn(record: ContactDetails): void {
      const { editable } = this;
      for (const person of recordsIn<PersonRecord>(record.contact_details)) {
        editable.change<CustomerContacts>(CONTACTS, (contacts) => contacts.putCustomer(person));
      }
      this.fillInAddress(Object.entries(record.address_details ?? {}));

      const { cust_name: name, can_edit_cust_name: canRename } = record;
      editable.getField('cust_name')?.setValue(name ?? null);
      // A name on record is locked unless the server lets it be changed. Without a name the field
      // stays open whatever the server says, so that one can be entered.
      editable.define('cust_name', { disabled: Boolean(name) && !canRename });

      const { interested_product_details: products, business_details: business } = record;
      // The field holds its choices as one string, so the products [3, 7] are saved as "3,7". A
      // form without this field skips the step.
      if (Array.isArray(products) && editable.getField('interested_products')) {
        editable.autoSave('interested_products', products.join(','));
      }
      for (const [fieldId, value] of Object.entries(business ?? {})) editable.autoSave(fieldId, value);
    }

    private fillInAddress(parts: readonly (readonly [part: string, value: unknown])[]): void {
      for (const [part, value] of parts) {
        this.editable.change<Address>(ADDRESS, (address) => address.autoSave(part, value));
      }
    }

    /** Without a page to bring up to date at the opener's, the search is. */
    private onEditSuccess(customer: CustomerSummary, { wasLeft }: Saved): void {
      // Someone who has left the form may have selected another customer by now, and that
      // selection must survive. Only a user who is still here has the edited customer deselected.
      if (!wasLeft) this.choose(null);
      // Sent in both cases, since the record has changed even if the user has gone elsewhere.
      this.bus.trigger(events.models.customer_changed);
      if (wasLeft) return;
      const search = {
        origin: INDEX,
        replayEvent: events.customers.search,
        args: [this.state.digest.searchTerm],
      };
      const { origin, replayEvent } = customer.wayBack ?? {};
      // A way back counts only if it has both an origin and an event to replay. With one of them
      // missing, the customer search takes its place and is repeated with the term now in the
      // state.
      const opener = origin && replayEvent ? customer : { wayBack: search };
      const { goBack, replay } = returnPath(this.bus, opener, INDEX);
      goBack();
      replay();
    }
  }
  return EditableModel;
}
