/**
 * Describes a form for new leads as plain data, with its fields spread over three tabs. `select`
 * makes the fields whose choices come from a master list: they carry just the path of that list,
 * such as "leadType.values". What is particular to a field, its tab and sometimes its validators,
 * is added after the spread. Ids such as `shop_name` and `contact_list` are the keys under which
 * the code that stores leads looks for the answers.
 */
const select = (id: string, label: string, list: string) => ({
  id,
  type: 'master',
  label,
  lookup: `${list}.values`,
  state: 'on',
});

/** The form by which new leads are taken, also while there is no network. */
export const newLeadForm = {
  definitions: [
    { id: 'shop_name', type: 'text', label: 'Shop Name', state: 'on', tab: 'summary' },
    { id: 'contact_list', type: 'lead_contacts', label: 'Contacts', state: 'on', tab: 'summary' },
    { id: 'lead_address', type: 'address_select', label: 'Address', state: 'on', tab: 'summary' },
    { ...select('lead_type', 'Lead Type', 'leadType'), tab: 'summary' },
    { ...select('vertical', 'Vertical', 'vertical'), tab: 'more_info' },
    { ...select('business_type', 'Business Type', 'businessType'), validators: ['none'], tab: 'more_info' },
    { ...select('product', 'Interested Product', 'interestedProducts'), tab: 'more_info' },
    { id: 'customer_images', type: 'customer_images', label: 'Pictures', state: 'on', tab: 'more_info' },
    { ...select('next_action', 'Next Action', 'nextAction'), tab: 'next_steps' },
    { id: 'next_action_date', type: 'date', label: 'Next Action Date', state: 'on', tab: 'next_steps' },
    {
      id: 'remarks',
      type: 'text_block',
      label: 'Remarks',
      state: 'on',
      validators: ['none', { max_length: 500 }],
      tab: 'next_steps',
    },
  ],
  local: {},
  editable: true,
};
