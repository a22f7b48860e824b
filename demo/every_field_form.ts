/*
 * Describes a form as plain data: groups of field definitions, plus the option lists that they
 * look up by name. The groups and lists are built once, when the module loads, and everyFieldForm
 * joins them anew on each call. Defaults are laid under the fields in two steps, first the tag in
 * each group, then state and validators in everyFieldForm, and what a field sets itself wins both
 * times. Fields refer to each other by id and to lists by key, so renaming either means following
 * it through the other groups.
 */
import { daysFromNow } from './days';
/** A form that shows every type of field, and what a definition can ask of it. */
export const everyFieldForm = () => ({
  definitions: [
    ...texts,
    ...dates,
    ...outcome,
    ...selects,
    ...choices,
    ...invoice,
    ...files,
    ...measured,
    ...escalation,
  ].map((field) => ({ state: 'on', validators: ['none'], ...field })),
  local,
  editable: true,
  summary: [{ label: 'Shop name', value: 'Kadamba Auto Spares', tag: 'Texts and numbers' }],
});

/**
 * A field's own validators replace the default ['none'] as a whole, they are not merged with it.
 * That is why visit_notes spells out an empty list, and why advance and credit_days repeat 'none'
 * beside their limits. The advance is bounded by 500 and, through the id order_amount, by the
 * 12500 of the disabled field above it. The shop name has no 'none', in line with the submit route
 * in forms.ts, which turns down values without it.
 */
const texts = [
  {
    id: 'shop_name',
    type: 'text',
    label: 'Shop name',
    rows: 1,
    value: 'Kadamba Auto Spares',
    validators: [{ min_length: 3 }, { max_length: 40 }],
    disabled_on_edit: true,
  },
  {
    id: 'visit_notes',
    type: 'text_block',
    label: 'Notes',
    validators: [],
    saveLocal: true,
    tip: 'Kept on the phone while you write',
  },
  {
    id: 'order_no',
    type: 'text',
    label: 'Order number',
    value: 'SO-11852',
    disabled: true,
    tip: 'Given by the office',
  },
  { id: 'order_amount', type: 'number', label: 'Order amount', value: '12500', disabled: true },
  {
    id: 'advance',
    type: 'number',
    label: 'Advance',
    validators: ['none', { min_value: 500 }, { lesser_then_constant_field: 'order_amount' }],
    submission_tag: 'payment',
  },
  {
    id: 'credit_days',
    type: 'number',
    label: 'Credit days',
    validators: ['none', { max_value: 90 }, { max_length: 2 }],
    submission_tag: 'payment',
    tip: 'At most 90',
  },
  {
    id: 'work_done',
    type: 'text_editor',
    label: 'Work done today',
    value: 'Demo at <b>Chellam Stores</b>, two counters.',
  },
  { id: 'work_planned', type: 'text_editor', label: 'Plan for tomorrow', rows: 'large', saveLocal: true },
].map((field) => ({ tag: 'Texts and numbers', ...field }));

/**
 * Limits are counted from the day on which the module loads: on 1 March, follow_up would run from
 * 1 to 31 March and installation until 15 March at 18:00. The text T18:00 is glued to what
 * daysFromNow returns, so that has to be a bare date without a time. Preset values follow the type
 * of field: "2019-06-18" for a date, "2025-03-15T11:30" with a time of day, and "09:30" for a time
 * alone.
 */
const dates = [
  {
    id: 'follow_up',
    type: 'date',
    label: 'Follow up on',
    validators: [{ min: 'today' }],
    min_date: daysFromNow(0),
    max_date: daysFromNow(30),
    tip: 'Within 30 days',
  },
  { id: 'customer_since', type: 'date', label: 'Customer since', value: '2019-06-18', directEdit: true },
  { id: 'closed_on', type: 'date', label: 'Closed on', value: '2024-03-05', disabled: true },
  {
    id: 'installation',
    type: 'datetime',
    label: 'Installation',
    validators: [
      'none',
      { max: `${daysFromNow(14)}T18:00`, error_msg: 'No engineer is free after two weeks' },
    ],
  },
  { id: 'demo_at', type: 'datetime_calendar', label: 'Demo', value: '2025-03-15T11:30' },
  { id: 'shop_opens', type: 'time', label: 'Shop opens at', value: '09:30' },
].map((field) => ({ tag: 'Dates and times', ...field }));

/**
 * The other fields of this group start with state 'off', and the rules of visit_outcome and
 * lost_reason name them as targets to be set to 'on'. Won, thinking and lost are ids from
 * local.outcomes and recur in valid_values, in the transitions and in the modifications, so a new
 * outcome has to be added in each of these places. For example, 'thinking' relabels the remarks to
 * "What is missing?", sets call_back to '1' and makes next_step mandatory. For other_offer, the
 * reason 'price' is tied to two further conditions, on visit_outcome and on call_back.
 */
const outcome = [
  {
    id: 'visit_outcome',
    type: 'local',
    label: 'Outcome',
    lookup: 'outcomes',
    validators: ['enum'],
    valid_values: ['won', 'thinking', 'lost'],
    validation_msg: 'Choose another outcome',
    transitions: [
      { type: 'state', onValue: ['lost'], target: ['lost_reason'], state: 'on' },
      { type: 'state', onValue: ['!won', '!lost'], target: ['next_step'], state: 'on' },
      { type: 'state', onValue: ['*'], target: ['outcome_remarks'], state: 'on' },
      { type: 'validation', onValue: ['lost'], target: ['outcome_remarks'], targetValidation: 'required' },
    ],
    modifications: [
      {
        type: 'label_mapper',
        target: ['outcome_remarks'],
        onValue: { won: 'What convinced them?', thinking: 'What is missing?', lost: 'What went wrong?' },
      },
      { type: 'value_setter', target: ['call_back'], onValue: { won: '0', thinking: '1', lost: '0' } },
      { type: 'mandatory', target: ['next_step'], onValue: ['thinking'] },
      { type: 'state', target: ['call_back'], onValue: ['won', 'thinking'], state: 'on' },
    ],
  },
  {
    id: 'lost_reason',
    type: 'local',
    label: 'Reason',
    options: 'radio',
    lookup: 'reasons',
    state: 'off',
    transitions: [
      {
        type: 'state',
        onValue: ['price'],
        target: ['other_offer'],
        state: 'on',
        conjunction: [{ key: 'visit_outcome', value: ['lost'] }],
        or_conjunction: [{ key: 'call_back', value: ['1'] }],
      },
    ],
  },
  { id: 'other_offer', type: 'number', label: 'Other offer', state: 'off' },
  { id: 'next_step', type: 'master', label: 'Next step', lookup: 'nextAction.values', state: 'off' },
  { id: 'outcome_remarks', type: 'text', label: 'Remarks', state: 'off' },
  { id: 'call_back', type: 'boolean', label: 'Call back', state: 'off' },
].map((field) => ({ tag: 'Outcome', ...field }));

/**
 * Region, city and area form a chain: parent names the field above, and filter_key the property of
 * an option that holds the parent's id. Region 5 thus leads to Madurai and Salem, and Salem only
 * to Town Hall. Region sets key to 'title' because its options have no name. Product and edition
 * point at each other, so renaming one id means changing the other field too. The add_ons share
 * the products list but leave out the on_sale filter. Dealer sends the region along, which the
 * dealers route in forms.ts filters by, and names dealer_outlet as the field that depends on it.
 */
const selects = [
  { id: 'region', type: 'local', label: 'Region', lookup: 'regions', key: 'title', saveLocal: true },
  { id: 'city', type: 'local', label: 'City', lookup: 'cities', parent: 'region', filter_key: 'region' },
  {
    id: 'area',
    type: 'searchable-combo',
    label: 'Area',
    lookup: 'areas',
    lookup_from: 'local',
    parent: 'city',
    filter_key: 'cities',
  },
  {
    id: 'product',
    type: 'local',
    label: 'Product',
    lookup: 'products',
    lookup_filter: 'on_sale',
    load_on_search: true,
    lookup_addtional_filter_dependant: 'edition',
  },
  {
    id: 'edition',
    type: 'local',
    label: 'Edition',
    lookup: 'editions',
    lookup_addtional_filter: 'products',
    lookup_addtional_filter_parent_key: 'product',
    lookup_addtional_filter_default_keys: ['1'],
    tip: 'Needs a server in the shop',
    show_tip_on_value: ['3'],
  },
  {
    id: 'add_ons',
    type: 'local',
    label: 'Add-ons',
    lookup: 'products',
    options: 'multi',
    validators: [{ range: [1, 3, 'Choose one to three add-ons'] }],
  },
  {
    id: 'assigned_to',
    type: 'master',
    label: 'Assigned to',
    lookup: 'assignToEmployee.values',
    load_on_search: true,
  },
  { id: 'counter', type: 'local', label: 'Counter', lookup: 'counters', disabled: true, value: '2' },
  {
    id: 'dealer',
    type: 'async_combo',
    label: 'Dealer',
    url: '/vantro/every_field_dealers.php',
    options: 'single',
    load_onchange: true,
    query_fields: ['region'],
    async_load: 'dealer_outlet',
  },
  { id: 'dealer_outlet', type: 'async_combo', label: 'Outlet', url: '/vantro/every_field_outlets.php' },
  {
    id: 'languages',
    type: 'async_combo',
    label: 'Languages',
    url: '/vantro/every_field_languages.php',
    options: 'multi',
    select_all: true,
  },
].map((field) => ({ tag: 'Selects', ...field }));

/**
 * Fields of type local name a key of the local object below, and so does the checklist. The dotted
 * lookups, such as visitNature.values, are not found there. The keys of tip_mapper are ids from
 * local.payments: a cheque has a text of its own, and card has no entry. The type alone does not
 * tell how a choice looks, since type local becomes radio, checkbox or checkbox_list through
 * options.
 */
const choices = [
  {
    id: 'payment_mode',
    type: 'local',
    options: 'radio',
    label: 'Paid by',
    lookup: 'payments',
    validators: [],
    tip: 'Ask for a receipt',
    tip_mapper: { cheque: 'Cheques take three working days to clear', cash: '' },
  },
  {
    id: 'visit_nature',
    type: 'radio',
    label: 'Kind of visit',
    lookup: 'visitNature.values',
    disabled: true,
    value: '1',
  },
  { id: 'shown', type: 'local', options: 'checkbox_list', label: 'Shown in the demo', lookup: 'features' },
  {
    id: 'decides',
    type: 'local',
    options: 'checkbox',
    label: 'Who decides',
    lookup: 'deciders',
    single: true,
  },
  { id: 'steps_done', type: 'local', options: 'checkbox', label: 'Installation steps', lookup: 'steps' },
  { id: 'interests', type: 'checkbox', label: 'Interested in', lookup: 'interestedProducts.values' },
  { id: 'reminder_sms', type: 'boolean', label: 'Send a reminder by SMS', value: '1' },
  { id: 'included', type: 'checklist', label: 'Included in the price', lookup: 'included' },
].map((field) => ({ tag: 'Choices', ...field }));

/**
 * E-mail and mobile number set their tag to null on purpose. As the field is spread after the
 * default, null survives and the two stand outside 'Invoice address', while name, city and note
 * are inside. Filling in the tag with ?? instead would pull them back into the group. Name and
 * city share one group rule, which the note beside them is exempted from by skip_group_validation.
 */
const invoice = [
  { id: 'invoice_name', type: 'text', label: 'Name on the invoice', validators: ['group::all_or_none'] },
  { id: 'invoice_city', type: 'text', label: 'City', validators: ['group::all_or_none'] },
  { id: 'invoice_note', type: 'text', label: 'Note', skip_group_validation: true },
  {
    id: 'invoice_email',
    type: 'text',
    label: 'E-mail',
    tag: null,
    validators: ['any_one_required', 'any_one_required_tag', 'email'],
  },
  {
    id: 'invoice_phone',
    type: 'text',
    label: 'Mobile number',
    tag: null,
    validators: ['any_one_required', 'any_one_required_tag', 'contact_number'],
  },
].map((field) => ({ tag: 'Invoice address', ...field }));

/**
 * The picture fields bring no validators and so end up with ['none'] from everyFieldForm, while
 * documents repeats 'none' to keep it next to its file type. The last field has no label at all,
 * which shows that a definition can do with an id and a type.
 */
const files = [
  {
    id: 'documents',
    type: 'file',
    label: 'Documents',
    validators: ['none', { file_type: ['application/pdf'] }],
  },
  { id: 'shop_front', type: 'image_upload', label: 'Shop front', upload_support: 'single' },
  { id: 'counter_pictures', type: 'image_upload' },
].map((field) => ({ tag: 'Files', ...field }));

/**
 * The table mixes two shapes of row: arrays, whose cells follow the order of headers, and an
 * object, whose keys are the headers in lower case. Whatever reads the rows has to cope with both.
 * The rating and the score replace the default validators with an empty list, whereas the order,
 * the receipt amount, the travel time and the timer keep ['none'].
 */
const measured = [
  { id: 'outstanding_order_no', type: 'outstanding_order_no', label: 'Order to be paid' },
  { id: 'receipt_amount', type: 'number', label: 'Receipt amount' },
  { id: 'travel_time', type: 'time_spent', label: 'Travel time', value: '90' },
  { id: 'training_rating', type: 'rating', label: 'How was the training?', validators: [] },
  { id: 'stall_time', type: 'timer', label: 'Time at the stall' },
  { id: 'stall_score', type: 'score_rating', label: 'Stall', validators: [], primary: true },
  {
    id: 'slabs',
    type: 'table',
    label: 'Slabs',
    headers: ['Orders', 'Value', 'Incentive'],
    value: [
      ['1 to 5', '₹50,000', '2%'],
      ['6 to 10', '₹1,00,000', '3%'],
      { orders: 'Above 10', value: '₹2,00,000', incentive: '5%' },
    ],
    tip: 'Cancelled orders are taken back next month',
    tip_type: 'warning',
  },
].map((field) => ({ tag: 'Times, ratings and tables', ...field }));

/**
 * The value in assigned_not_allowed is an id from local.statuses, not a label, so the two have to
 * change together. The statuses and order types come from local, while the people to escalate to
 * are looked up by a dotted path.
 */
const escalation = [
  {
    id: 'escalate_to',
    type: 'master',
    label: 'Escalate to',
    lookup: 'escalation.values',
    lead_escalation: true,
  },
  {
    id: 'prospect_status',
    type: 'local',
    label: 'Status',
    lookup: 'statuses',
    validators: ['none', { assigned_not_allowed: ['assigned'] }],
  },
  {
    id: 'order_types',
    type: 'local',
    label: 'Orders',
    lookup: 'order_types',
    options: 'multi',
    validators: ['none', 'order_type'],
  },
].map((field) => ({ tag: 'Next in line', ...field }));

/**
 * Ids come out as text even where the keys are written as numbers, so counters has '1' and '2',
 * which fits the preset value '2' of the counter field. JavaScript lists such whole-number keys in
 * ascending order, and other keys as written. This constant has to stay above local, which calls
 * it while the module loads.
 */
const named = (names: Record<string, string>) => Object.entries(names).map(([id, name]) => ({ id, name }));

/**
 * The keys are what fields give as lookup. Options carry the properties that filters ask for:
 * cities hold one region, while areas and editions hold lists, so product '3' is left with the
 * Basic edition only and product '1' has all three. Ids are numbers in regions and cities but text
 * in the lists of areas, where '51' stands for city 51. Steps also carry a tag and, except for the
 * training, a status.
 */
const local = {
  outcomes: named({ won: 'Won', thinking: 'Still thinking', lost: 'Lost' }),
  reasons: named({ price: 'Price', features: 'Features', closed: 'Shop closes' }),
  regions: [
    { id: 5, title: 'Tamil Nadu' },
    { id: 6, title: 'Karnataka' },
  ],
  cities: [
    { id: 51, name: 'Madurai', region: 5 },
    { id: 52, name: 'Salem', region: 5 },
    { id: 61, name: 'Mysuru', region: 6 },
  ],
  areas: [
    { id: '511', name: 'Town Hall', cities: ['51', '52'] },
    { id: '512', name: 'Anna Nagar', cities: ['51'] },
    { id: '611', name: 'Gokulam', cities: ['61'] },
  ],
  products: [
    { id: '1', name: 'Billing', on_sale: true },
    { id: '2', name: 'Payroll', on_sale: true },
    { id: '3', name: 'Rack stock', on_sale: true },
    { id: '4', name: 'Fax gateway', on_sale: false },
  ],
  editions: [
    { id: '1', name: 'Basic', products: ['1', '2', '3'] },
    { id: '2', name: 'Professional', products: ['1', '2'] },
    { id: '3', name: 'Chain', products: ['1'] },
  ],
  counters: named({ 1: 'Front', 2: 'Back' }),
  payments: named({ cash: 'Cash', cheque: 'Cheque', card: 'Card' }),
  features: named({ barcode: 'Billing with barcode', rack: 'Stock by rack', bank: 'Bank reconciliation' }),
  deciders: named({ owner: 'Owner', accountant: 'Accountant' }),
  steps: [
    { id: 'licence', name: 'Licence', tag: 'Before the visit', status: 'completed' },
    { id: 'printer', name: 'Printer', tag: 'Before the visit', status: 'on_hold' },
    { id: 'training', name: 'Training', tag: 'At the shop' },
  ],
  included: ['Installation', 'Two days of training', 'Support for a year'],
  statuses: named({ assigned: 'Assigned', open: 'Open' }),
  order_types: named({ 1: 'Upgrade', 3: 'Licence', 13: 'Subscription' }),
  up_installation_details: [{ id: '1', name: 'Installation at Madurai' }],
};
