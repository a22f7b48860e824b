/*
 * Describes the form for new leads as data: fields on three tabs, grouped by tags, with two local
 * lists for their choices. Small shared pieces are spread into the fields, and `onTab` adds what
 * all fields of a tab have in common. Two fields depend on others. The kind of shop is tied to the
 * lead type through `lead_types`, where type "2" is listed for Chain and Franchise. The reason for
 * an escalation starts switched off, and a transition on `escalate_to` switches it on for any
 * value.
 */
import { named } from './action_form_parts';

/**
 * The three named keys are required; the index signature admits whatever else a kind of field
 * needs, such as `url` or `transitions`.
 */
type Field = { id: string; type: string; label: string; [other: string]: unknown };

/**
 * Points to a master list by its path, so "leadType" becomes "leadType.values", and the choices
 * themselves stay out of the form.
 */
const select = (id: string, label: string, list: string): Field => ({
  id,
  type: 'master',
  label,
  lookup: `${list}.values`,
});

/**
 * Sets `validators` as a whole. Spread after another piece that has validators, it would replace
 * them and not add to them.
 */
const optional = { validators: ['none'] };
/**
 * Holds neither id nor label, so it can be spread before or after them without overwriting
 * anything.
 */
const line = { type: 'text', rows: 1 };
/**
 * The field is spread last, so its own settings win over the defaults. That keeps
 * `escalation_reason` at state "off", although every other field here gets "on".
 */
const onTab = (tab: string, ...fields: Field[]) => fields.map((field) => ({ state: 'on', tab, ...field }));

/** The kinds of shops that each type of lead can be about. */
const shopKinds = [
  { id: '1', name: 'Single Outlet', lead_types: ['1', '3', '4'] },
  { id: '2', name: 'Chain', lead_types: ['1', '2', '3', '4'] },
  { id: '3', name: 'Franchise', lead_types: ['2'] },
];

/**
 * Shared by the number and the registered name, so that both carry the same tag and the same group
 * rule. Changing it for one field alone would separate the pair.
 */
const registration = { tag: 'GST Registration', validators: ['group::all_or_none'] };
/** Goes out in a request of its own. */
const escalation = { tag: 'Escalation', lead_escalation: true };

/** The form by which new leads are taken, also while there is no network. */
export const newLeadForm = {
  definitions: [
    ...onTab(
      'summary',
      { id: 'shop_name', label: 'Shop Name', tag: 'Shop', ...line },
      {
        ...select('lead_type', 'Lead Type', 'leadType'),
        tag: 'Shop',
        lookup_addtional_filter_dependant: 'lead_subtype',
      },
      {
        id: 'lead_subtype',
        type: 'local',
        label: 'Kind of Shop',
        tag: 'Shop',
        lookup: 'shop_kinds',
        lookup_addtional_filter: 'lead_types',
        lookup_addtional_filter_parent_key: 'lead_type',
        ...optional,
      },
      { id: 'contact_list', type: 'lead_contacts', label: 'Contacts' },
      { id: 'lead_address', type: 'address_select', label: 'Address' },
    ),
    ...onTab(
      'more_info',
      { ...select('lead_source', 'Lead Source', 'leadSource'), tag: 'Source', ...optional },
      {
        id: 'lead_source_dtl',
        type: 'async_combo',
        label: 'Who or Where',
        tag: 'Source',
        url: '/vantro/lead_source_details.php',
        load_onchange: true,
        ...optional,
      },
      { ...select('vertical', 'Vertical', 'vertical'), tag: 'Business', ...optional },
      {
        ...select('product', 'Interested Product', 'interestedProducts'),
        options: 'multi',
        tag: 'Business',
        ...optional,
      },
      { id: 'gst_number', ...line, label: 'GST Number', ...registration },
      { id: 'gst_name', ...line, label: 'Registered Name', ...registration },
      { id: 'customer_images', type: 'customer_images', label: 'Pictures' },
    ),
    ...onTab(
      'next_steps',
      { ...select('next_action', 'Next Action', 'nextAction'), tag: 'Next Steps' },
      { id: 'next_action_date', type: 'date', label: 'Next Action Date', tag: 'Next Steps', ...optional },
      { id: 'demo_given', type: 'boolean', label: 'Demo Given', tag: 'Next Steps', ...optional },
      {
        id: 'remarks',
        type: 'text_block',
        label: 'Remarks',
        tag: 'Next Steps',
        validators: ['none'],
      },
      {
        ...select('escalate_to', 'Escalate to', 'escalation'),
        ...escalation,
        ...optional,
        transitions: [{ type: 'state', onValue: ['*'], target: ['escalation_reason'], state: 'on' }],
      },
      {
        id: 'escalation_reason',
        type: 'local',
        label: 'Reason',
        lookup: 'reasons',
        ...escalation,
        state: 'off',
      },
    ),
  ],
  local: {
    shop_kinds: shopKinds,
    reasons: named({
      price: 'Asks for a better price',
      rival: 'Has another offer',
      wish: 'Misses a feature',
    }),
  },
  editable: true,
};
