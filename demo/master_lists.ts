interface Entry {
  id: string;
  name: string;
  [other: string]: unknown;
}

const named = (...names: string[]): Entry[] => names.map((name, index) => ({ id: String(index + 1), name }));
const keyed = (entries: Record<string, string>): Entry[] =>
  Object.entries(entries).map(([id, name]) => ({ id, name }));

const employees = named(
  'Anita Deshmukh',
  'Farhan Qureshi',
  'Harpreet Gill',
  'Kavya Nair',
  'Manoj Pillai',
  'Nisha Agarwal',
  'Rohit Kulkarni',
  'Sneha Iyer',
  'Vikram Chauhan',
);

const duration = (field: string, unit: string, values: string[]): Entry[] =>
  values.map((value) => ({ id: value, name: `${value} ${unit}`, [field]: value }));

/** The lists that forms, filters and menus offer, by the purpose under which the app server names them. */
export const masterLists: Record<string, Entry[]> = {
  designation: named('Owner', 'Partner', 'Manager', 'Accountant', 'Purchase Head', 'Store Keeper', 'Cashier'),
  contact_type: named('Mobile', 'Landline', 'Office', 'E-mail', 'Fax', 'Website', 'Google', 'Skype'),
  contact_group: named('Primary', 'Billing', 'Support', 'Marketing'),
  vertical: named('Pharmacy', 'Grocery', 'Apparel', 'Footwear', 'Restaurant', 'Electronics', 'Distribution'),
  lead_type: named('New Customer', 'Additional Outlet', 'Upgrade', 'Replacement of Other Software'),
  lead_status_list: named('New', 'Contacted', 'Demo Given', 'Negotiation', 'Won', 'Lost', 'On Hold'),
  lead_prospect_status: named('Hot', 'Warm', 'Cold'),
  next_action: named('Call', 'Visit', 'Demo', 'Send Quotation', 'Collect Payment', 'Training'),
  assign_followup: employees,
  lead_source: named('Walk-in', 'Cold Call', 'Customer Reference', 'Dealer', 'Trade Fair', 'Website'),
  assign_to_employee: employees,
  escalation: named('Team Leader', 'Area Manager', 'Regional Head'),
  product_edition: named('Basic', 'Standard', 'Professional', 'Enterprise'),
  product: named(
    'Retail Billing',
    'Distribution',
    'Pharma Store',
    'Restaurant Desk',
    'Accounts',
    'Mobile Orders',
  ),
  emotion: named('Happy', 'Normal', 'Unhappy', 'Angry', 'Lost Trust'),
  usage: named('Daily', 'Weekly', 'Seldom', 'Stopped Using'),
  customer_lifecycle: named('Prospect', 'Onboarding', 'Active', 'Renewal Due', 'Dormant', 'Closed'),
  customer_search_sort_options: keyed({
    cust_name: 'Customer Name',
    since: 'Customer Since',
    last_activity: 'Last Activity',
    outstanding: 'Outstanding Amount',
  }),
  approval_filter: keyed({
    all: 'All',
    order: 'Orders',
    license: 'Licences',
    delivery: 'Product Delivery',
    quotation: 'Quotations',
    coupon: 'Coupons',
  }),
  visit_nature: named('Planned', 'Unplanned', 'Joint Visit', 'On Request'),
  activity_type: named(
    'Visit',
    'Phone Call',
    'Online Demo',
    'Training',
    'Installation',
    'Payment Collection',
  ),
  current_activity_status: named('Completed', 'Rescheduled', 'Customer Not Available', 'Cancelled'),
  interested_products: named('Retail Billing', 'Distribution', 'Pharma Store', 'Restaurant Desk'),
  lead_subtype: named('Single Outlet', 'Chain', 'Franchise'),
  business_type: named('Proprietorship', 'Partnership', 'Private Limited', 'Co-operative'),
  lead_created_category: named('Sales', 'Support', 'Dealer', 'Referral'),
  severity: named('Critical', 'Major', 'Minor', 'Question'),
  priority: named('High', 'Medium', 'Low'),
  cust_call_type: named('Enquiry', 'Complaint', 'Training', 'Renewal', 'Payment'),
  data_rating: named('Complete', 'Partly Complete', 'Poor'),
  assign_list: employees,
  video_tags: named('Getting Started', 'Billing', 'Stock', 'Reports', 'Taxes', 'Sales Pitch'),
  assign_to_group: named('Field Sales South', 'Field Sales West', 'Support Desk'),
  countries: [
    'India',
    'Australia',
    'Bangladesh',
    'Kenya',
    'Malaysia',
    'Nepal',
    'Oman',
    'Sri Lanka',
    'United Arab Emirates',
  ].map((name) => ({ id: name, name })),
  asa_status: named('Valid', 'Expiring This Month', 'Expired', 'Never Bought'),
  time_spent_hours: duration('hrs_dropdown', 'hrs', ['0', '1', '2', '3', '4', '5', '6', '7', '8']),
  time_spent_mins: duration('mins_dropdown', 'mins', ['00', '15', '30', '45']),
  holidays_master: [0, 1].map((ago) => {
    const year = String(new Date().getFullYear() - ago);
    return { id: year, name: year };
  }),
  event_master: named('Retail Expo', 'Pharma Summit', 'Dealer Meet'),
  cloud_call_status_master: [
    { id: '1', name: 'Online', comments: false },
    { id: '2', name: 'On Break', options: named('Lunch', 'Tea', 'Meeting'), comments: false },
    { id: '3', name: 'Offline', comments: true },
  ],
};
