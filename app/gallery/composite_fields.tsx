/*
 * Draws one form that holds a field of every composite type, in three conditions: filled, empty
 * and with wrong answers. The definitions are derived from the list of types and go into a real
 * FormStateMachine, together with the lists to choose from. When the form begins, fillIn writes
 * the answers through form.change. The component redraws whenever the bus tells that models
 * changed, and reads the form's state afresh each time.
 */
import { useEffect, useReducer, useState } from 'preact/hooks';
import { BUS } from '../context/bus';
import { events } from '../context/events';
import type { CustomerContacts } from '../lib/forms/customer_contacts/customer_contacts';
import type { CustomerImages } from '../lib/forms/customer_images/customer_images';
import { type OrderType, PRODUCT_LISTS } from '../lib/forms/quotations/order_records';
import type { Orders } from '../lib/forms/quotations/orders';
import { FormStateMachine } from '../lib/state_machine/form_state_machine';
import type { CompositeModel } from '../lib/state_machine/plugins/composite_type';
import { Container } from '../lib/state_machine/views/container';
import { local, masterStore } from './composite_field_lists';
import { Screen } from './screen';

/**
 * Read from the keys of PRODUCT_LISTS, so an order type added there gets a field here and is
 * filled in as well.
 */
const orderTypes = Object.keys(PRODUCT_LISTS) as OrderType[];

/** Every type has a field, which is called like it. */
const types = [
  'customer_contacts',
  'lead_contacts',
  'customer_address',
  'address_select',
  'customer_images',
  'activity_date',
  ...orderTypes,
  'order_split_product',
  'logistics',
  'user_defined_questions',
  'passengers',
];

/**
 * The id equals the type, which lets fillIn address a field by its type. Labels come from the same
 * name: 'order_split_product' reads 'order split product', and a leading 'quotation_' is dropped.
 */
const definitions = types.map((type) => ({
  id: type,
  type,
  state: 'on',
  label: type.replace(/^quotation_|_/g, ' ').trim(),
}));

/**
 * The markup has to be encoded, because a bare # in the colour would start the fragment of the URL
 * and cut the picture off.
 */
const picture = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 3"><path d="M0 3 2 1l2 2z" fill="#ad4500"/></svg>',
)}`;

interface Answers {
  phone: string;
  pincode: string;
  quantity: string;
  text: string;
  proof: string;
}

/**
 * Puts the same few answers into every field, so one set of values decides whether the whole form
 * is right or wrong.
 */
function fillIn(form: FormStateMachine, { phone, pincode, quantity, text, proof }: Answers): void {
  const contact = { contact_type: '1', value: phone };
  form.change<CustomerContacts>('customer_contacts', (contacts) =>
    contacts.putCustomer({ contact_name: 'Revathi Subbiah', designation_id: '1', contacts: [contact] }),
  );
  form.change<CustomerImages>('customer_images', (pictures) => pictures.addCustomerImage(picture));
  for (const type of orderTypes) {
    form.change<Orders>(type, (orders) => {
      // The order is added first, because the puts that follow address it by its place, 0.
      orders.add({ currency: 'INR', taxMode: null });
      orders.put(0, 'productId', 1);
      orders.put(0, 'refServer', ['5011']);
      orders.put(0, 'quantity', quantity);
    });
  }
  // The keys are field ids and the values are in the shape of each field's own draft. A
  // passenger's mobile number is given only along with a proof.
  const drafts = {
    lead_contacts: [
      { contact_person_name: 'Irfan Mulla', contact_dtl: [{ contact_type: '1', contact_info: phone }] },
    ],
    customer_address: { pincode, city: 'Chennai', country: 'India' },
    address_select: { pin_code: pincode },
    order_split_product: [{ productId: '1', quantity, selectedInstallation: '5011' }],
    logistics: [{ materialId: '1', quantity, reason: text, expectedDate: '2099-01-05' }],
    user_defined_questions: [{ question: 'Where is the server?', answer: text }],
    passengers: [
      {
        name: { value: '7', label: 'Lakshmi Hegde' },
        gender: '2',
        age: 34,
        mobile_no: proof && phone,
        proof_type: '1',
        proof_id: proof,
      },
    ],
  };
  for (const [id, draft] of Object.entries(drafts)) {
    // A field without putDraft is passed over silently.
    form.change<CompositeModel>(id, (field) => field.putDraft?.(draft));
  }
}

const FILLED: Answers = {
  phone: '5551234567',
  pincode: '600001',
  quantity: '1',
  text: 'At the shop',
  proof: 'ABCPN4410',
};
const WRONG: Answers = { phone: '12', pincode: '12', quantity: '-1', text: ' ', proof: '' };

/** A form with a field of every composite type. The fields' events reach nobody here. */
function CompositeFields({ answers }: { answers?: Answers }) {
  // The form keeps its state outside Preact, so a counter is raised just to force a draw.
  const [, redraw] = useReducer<number, void>((drawings) => drawings + 1, 0);
  // The initializer runs once per mount, so the form outlives redraws, and later changes to
  // `answers` have no effect.
  const [form] = useState(() => {
    const form: FormStateMachine = new FormStateMachine({
      path: '',
      submitPath: '',
      keeps: 'forVisit',
      // `begin` uses the `form` that is still being constructed, so it must not run before the
      // constructor has returned. The written type on the const spares TypeScript a circular
      // inference.
      rules: () => ({ begin: () => answers && fillIn(form, answers) }),
    });
    return form;
  });
  useEffect(() => {
    const draw = () => redraw();
    // Bound before init, so that a change told during init already leads to a draw. The same
    // function is needed again to unbind.
    BUS.bind(events.models.changed, draw);
    form.init({ data: { definitions, local } });
    return () => BUS.unbind(events.models.changed, draw);
  }, []);
  const { formElements, validations, local: localMaster } = form.getState();
  return (
    <Screen>
      <main class="page cards">
        <Container
          {...{ formElements, validations, localMaster, masterStore }}
          eventRoot={events.quotations}
        />
      </main>
    </Screen>
  );
}

export const FilledCompositeFields = () => <CompositeFields answers={FILLED} />;
export const EmptyCompositeFields = () => <CompositeFields />;
export const CompositeFieldsInError = () => <CompositeFields answers={WRONG} />;
