/*
 * Builds the sections of a customer's detail as one ordered array, computed afresh on each call
 * from the customer, the activities, the chats and the uploaded pictures. groupsOf first looks up
 * the customer's index in the shared list, and that index decides which branches, older pictures,
 * chats and recording the customer gets. The longer sections pass through one helper that adds the
 * customer id and the full count to the elements. Nothing is stored here.
 */
import type {
  DetailContact,
  DetailGroup,
  DetailImage,
  DetailValue,
  NestedGroup,
} from '../app/lib/customers/detail_groups';
import { renewalOf } from './account_summary';
import { activities } from './activities';
import { chatsOf } from './customer_chats';
import { type Customer, customers, isNewLead } from './customer_data';
import { clockTime } from './days';
import { masterLists } from './master_lists';
import { uploadedPictures } from './uploads';

const PICTURES = 9;
const STAFF = ['Owner', 'Accountant', 'Purchase', 'Counter', 'Store', 'Delivery'];

/** All that is known of a customer. Addresses of pictures and sounds begin with the server's own. */
export function groupsOf(customer: Customer, origin: string): DetailGroup[] {
  // A new lead has neither branches nor a past.
  const place = isNewLead(customer) ? null : customers.indexOf(customer);
  // The count is taken from the uncut list, so it stays right when a caller slices the elements
  // afterwards.
  const paged = <Element>(elements: Element[]) => ({
    cust_id: customer.cust_id,
    total_count: elements.length,
    elements,
  });
  // Callers get the groups in this order, not in that of group_key, which runs 1, 3, 2, 4, 18, 6.
  return [
    {
      group_key: 1,
      group_type: '',
      group_title: 'Customer Info',
      show_by_default: true,
      elements: recordOf(customer),
    },
    {
      group_key: 3,
      group_type: 'customer_contacts',
      group_title: 'Contacts',
      show_by_default: true,
      ...paged(contactsOf(customer, place)),
    },
    {
      group_key: 2,
      group_type: 'paginated_group',
      group_title: 'Activities',
      show_by_default: true,
      ...paged(activitiesOf(customer)),
    },
    {
      group_key: 4,
      group_type: 'customer_images',
      group_title: 'Pictures',
      ...paged(picturesOf(customer, place, origin)),
    },
    {
      group_key: 18,
      group_type: 'chat_history',
      group_title: 'Chat History',
      ...paged(chatsOf(customer, (place ?? 0) % 8, origin)),
    },
    {
      group_key: 6,
      group_type: '',
      group_title: 'Recordings',
      elements:
        place === null
          ? []
          : [{ label: 'Call of last week', type: 'audio', value: `${origin}/demo/clips/call.wav` }],
    },
  ];
}

/**
 * An unknown list or id gives undefined instead of an error.
 */
const nameIn = (list: string, id: string): string | undefined =>
  masterLists[list]?.find((entry) => entry.id === id)?.name;

const recordOf = (customer: Customer): DetailValue[] => [
  { label: 'Customer Id', value: customer.cust_id },
  { label: 'Location', value: customer.cust_location, type: 'text' },
  { label: 'Lead Status', value: customer.lead_status_text, type: 'text' },
  { label: 'Product', value: nameIn('product', customer.product), type: 'text' },
  { label: 'Customer Since', value: customer.since, type: 'date' },
  { label: 'Last Activity', value: customer.last_activity, type: 'date' },
  { label: 'Renewal', value: renewalOf(customer) ?? '0000-00-00 00:00:00', type: 'date' },
  { label: 'Outstanding', value: customer.outstanding, type: 'currency' },
  { label: 'Remarks', value: customer.description },
];

/**
 * Keeps the order of the activities list. A time of "14:15" becomes "02:15 PM", and an empty one
 * stays empty.
 */
const activitiesOf = ({ cust_id }: Customer): NestedGroup[] =>
  activities
    .filter((activity) => activity.cust_id === cust_id)
    .map(({ name, date, time, remarks, by, isBooked }) => ({
      group_title: name,
      elements: [
        { label: isBooked ? 'Booked for' : 'Date', value: date, type: 'date' },
        { label: 'Time', value: clockTime(time) },
        { label: 'Remarks', value: remarks },
        { label: 'By', value: by, type: 'text' },
      ],
    }));

/** Every fifth shop is a large one. */
function contactsOf(customer: Customer, place: number | null): DetailContact[] {
  // Indexes 0, 5, 10 and so on get nine branches. A new lead has a null place and gets none.
  const branches = place !== null && place % 5 === 0 ? 9 : 0;
  // For place 5 and number 2 the phone number ends in 310277 + 50 + 2 = 310329. As number stays
  // below 10, two shops can't share one. STAFF has six entries, so the seventh branch starts again
  // with Owner.
  return [
    ...customer.customer_contacts,
    ...Array.from({ length: branches }, (_, number) => ({
      label: 'Branch',
      contact_name: `${customer.cust_name.split(' ')[0]} Branch ${number + 1}`,
      contact_group: STAFF[number % STAFF.length],
      value: `5556${String(310_277 + Number(place) * 10 + number)}`,
      type: ['telno', 'sms'],
    })),
  ];
}

/**
 * Uploads come first, so a new picture is seen at once. Customers at an odd index, and new leads,
 * have nothing but their uploads.
 */
function picturesOf({ cust_id }: Customer, place: number | null, origin: string): DetailImage[] {
  const length = place !== null && place % 2 === 0 ? PICTURES : 0;
  const older = Array.from({ length }, (_, number) => `/demo/pictures/${number + 1}`);
  return [...uploadedPictures(cust_id), ...older].map((path) => {
    const picture = `${origin}${path}`;
    return { thumbnail: picture, image: picture };
  });
}
