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
import { type Customer, customers } from './customer_data';
import { masterLists } from './master_lists';

const PICTURES = 9;
const STAFF = ['Owner', 'Accountant', 'Purchase', 'Counter', 'Store', 'Delivery'];

/** All that is known of a customer. Addresses of pictures and sounds begin with the server's own. */
export function groupsOf(customer: Customer, origin: string): DetailGroup[] {
  const place = customers.indexOf(customer);
  const paged = <Element>(elements: Element[]) => ({
    cust_id: customer.cust_id,
    total_count: elements.length,
    elements,
  });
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
      ...paged(picturesOf(place, origin)),
    },
    {
      group_key: 18,
      group_type: 'chat_history',
      group_title: 'Chat History',
      ...paged(chatsOf(customer, place % 8, origin)),
    },
    {
      group_key: 6,
      group_type: '',
      group_title: 'Recordings',
      elements: [{ label: 'Call of last week', type: 'audio', value: `${origin}/demo/clips/call.wav` }],
    },
  ];
}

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

const activitiesOf = ({ cust_id }: Customer): NestedGroup[] =>
  activities
    .filter((activity) => activity.cust_id === cust_id)
    .map(({ name, date, time, remarks, by, isBooked }) => ({
      group_title: name,
      elements: [
        { label: isBooked ? 'Booked for' : 'Date', value: date, type: 'date' },
        { label: 'Time', value: time },
        { label: 'Remarks', value: remarks },
        { label: 'By', value: by, type: 'text' },
      ],
    }));

/** Every fifth shop is a large one. */
function contactsOf(customer: Customer, place: number): DetailContact[] {
  const staff = place % 5 === 0 ? 9 : 0;
  return [
    ...customer.customer_contacts,
    ...Array.from({ length: staff }, (_, number) => ({
      label: 'Branch',
      contact_name: `${customer.cust_name.split(' ')[0]} Branch ${number + 1}`,
      contact_group: STAFF[number % STAFF.length],
      value: `5556${String(310_277 + place * 10 + number)}`,
      type: ['telno', 'sms'],
    })),
  ];
}

const picturesOf = (place: number, origin: string): DetailImage[] =>
  Array.from({ length: place % 2 ? 0 : PICTURES }, (_, number) => {
    const picture = `${origin}/demo/pictures/${number + 1}`;
    return { thumbnail: picture, image: picture };
  });
