/*
 * Checks where a tap on a row or on a page's button leads, and what the pages show. BUS.trigger is
 * replaced by a recorder, so no listener runs and each test compares the recorded events, in
 * order, with the expected ones. Views are rendered into an element of their own by show, and open
 * builds on it for the detail page. The tests share the heard list and the authorization, both of
 * which are set anew before each test.
 */
import { type ComponentChild, render } from 'preact';
import { act } from 'preact/test-utils';
import { beforeEach, expect, test, vi } from 'vitest';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { plainText } from '../../lib/plain_text';
import { UserAuthorization } from '../../lib/user_authorization';
import type { NotificationItem, NotificationSubject } from '../../push/notification_item';
import { NotificationDetail } from './notification_detail';
import { NotificationRow } from './notification_row';

/** What was triggered with its first argument, in order. */
let heard: unknown[][];
// Authorization is kept outside the tests, and one of them withdraws it, so it has to be granted
// again here.
beforeEach(() => {
  heard = [];
  // Cutting each call to two entries keeps the event and its first argument; an event without an
  // argument is recorded as a list of one.
  vi.spyOn(BUS, 'trigger').mockImplementation((...event: unknown[]) => heard.push(event.slice(0, 2)));
  UserAuthorization.authorizeTaskManager();
});

const { route } = events.ui;
const READ = [events.notifications.toggleReadStatus, 7];
/**
 * The texts are escaped as the pages expect them. The ampersand in body is escaped twice: decoding
 * the entity leaves R&amp;D as markup, which then reads R&D.
 */
const about = (other_data: NotificationSubject, more = {}): NotificationItem => ({
  not_id: 7,
  title: 'The title',
  description: '&lt;p&gt;Short text&lt;/p&gt;',
  body: '&lt;p&gt;Long text of R&amp;amp;D&lt;/p&gt;',
  other_data,
  ...more,
});
const task = (type: string): NotificationItem =>
  about({ type, entity_name: 'Anjali', task_id: 12 }, { not_type: 'task_manager' });

/**
 * act flushes effects before it returns, so the event that marks a notification read is already in
 * heard when show is done.
 */
function show(view: ComponentChild) {
  const page = document.createElement('main');
  act(() => render(view, page));
  // A button goes by its aria-label if it has one, otherwise by its text. Part of the name is
  // enough, so an empty name finds the first button.
  const button = (name: string) =>
    [...page.querySelectorAll('button')].find((candidate) =>
      (candidate.getAttribute('aria-label') ?? candidate.textContent)?.includes(name),
    );
  // A tap on a button that isn't there does nothing, so the comparison of events afterwards is
  // what fails.
  return { page, button, tap: (name: string) => act(() => button(name)?.click()) };
}

/**
 * An unreadCount of 0 counts as loaded, which keeps useFirstLoad from triggering a load that would
 * show up in heard.
 */
const LOADED = { notifications: [], loading: false, failed: false, nextAvailable: false, unreadCount: 0 };
const open = (notification: NotificationItem) =>
  show(<NotificationDetail notId="7" inbox={{ ...LOADED, notifications: [notification] }} />);

const contacts = [{ label: 'Primary', value: '5551185578', type: ['telno'] }];
/**
 * Contacts and form elements arrive as JSON text, and wayBack is planted to prove that the
 * notification can't set it.
 */
const reminder = {
  cust_id: 'C-1',
  entity_id: '41',
  title: 'Vaigai Silks',
  customer_contacts: JSON.stringify(contacts),
  form_elements: '{"activity":"Training"}',
  can_take_action: true,
  // Nobody but the app says what follows on a form.
  wayBack: { origin: '/login', replayEvent: events.login.logout },
};
/**
 * The same record as openNotification passes it on: id and cust_name are copied from entity_id and
 * title, the JSON is parsed, and wayBack leads to the inbox.
 */
const handedOver = {
  ...reminder,
  id: '41',
  cust_name: 'Vaigai Silks',
  wayBack: { origin: '/notifications' },
  customer_contacts: contacts,
  form_elements: { activity: 'Training' },
};

// Each case pairs a notification with the events expected after the read mark. Broken JSON such as
// '[{' becomes undefined and doesn't stop the tap. The third case shows that a row goes by type
// alone: not_type is task_manager, yet type '3' still opens the appointment.
test.each<[NotificationItem, unknown[][]]>([
  [
    about({ ...reminder, type: '1', customer_contacts: '[{', form_elements: undefined }),
    [
      [
        events.reminders.followups.bypass_to_take_action,
        { ...handedOver, type: '1', customer_contacts: undefined, form_elements: undefined },
      ],
      [route, '/reminders/followups/detail'],
    ],
  ],
  [
    about({ ...reminder, type: '2' }),
    [
      [events.reminders.supports.bypass_to_take_action, { ...handedOver, type: '2' }],
      [route, '/reminders/supports/detail'],
    ],
  ],
  [
    about({ ...reminder, type: '3' }, { not_type: 'task_manager' }),
    [
      [events.reminders.appointments.bypass_to_take_action, { ...handedOver, type: '3' }],
      [route, '/reminders/appointments/detail'],
    ],
  ],
  [
    about({ type: '5', entity_id: '300', notification_id: '5501' }),
    [
      [events.videos.prepareVideo, '300'],
      [route, '/videos/5501'],
    ],
  ],
  [about({ type: '4' }), [[route, '/notifications/7']]],
  [task('master_assigned'), [[route, '/notifications/7']]],
  [{ not_id: 7 }, [[route, '/notifications/7']]],
  // What every object of the language has is no type.
  [about({ type: 'constructor' }), [[route, '/notifications/7']]],
  [about({ type: '__proto__' }), [[route, '/notifications/7']]],
])('a tap on %j marks it read and leads on', (notification, steps) => {
  // The empty name matches the row's single button.
  show(<NotificationRow notification={notification} isCurrent={false} />).tap('');
  expect(heard).toEqual([READ, ...steps]);
});

const action = (action_type: string) => ({ extra_data: JSON.stringify({ action_type }) });

// The columns are the bar title, the notification, the heading and text run together, the button's
// label and the events of a tap. The type 'toString' guards the Map lookup: a plain object would
// find an inherited method, whereas here the task opens as /tasks/detail/12.
test.each<[string, NotificationItem, text: string, button: string, steps: unknown[][]]>([
  [
    'Notification',
    about({ type: '6', ...action('kpi') }),
    'The titleShort text',
    'View KPI',
    [[route, '/agile_cprr/kpi']],
  ],
  [
    'Notification',
    about({ type: '9', ...action('arp') }),
    'The titleShort text',
    'View ARP',
    [[route, '/agile_cprr/arp']],
  ],
  [
    'Notification',
    about({ type: '9', ...action('store_mappings') }),
    'The titleShort text',
    'View Pendings',
    [[events.storeMappings.flushCache], [route, '/store_mappings/index']],
  ],
  [
    'Joint Activity',
    about({ type: '8' }),
    'The titleShort text',
    'Add/Reject to your plan',
    [[route, '/tomorrow_plan/joint_notifications']],
  ],
  [
    'Ticket',
    about({ type: '11', entity_id: '20417', entity_name: 'Kaveri Sweets' }),
    'Kaveri SweetsLong text of R&D',
    'View Ticket',
    [[route, '/tickets/notification_detail/20417']],
  ],
  [
    'Profile Update',
    about({ type: '12', entity_name: 'Imran' }),
    'ImranLong text of R&D',
    'Update Bank Details',
    [
      [events.referralPartner.updateTab, 'bank_info'],
      [route, '/referral_partner/profile'],
    ],
  ],
  [
    'Bookings Request',
    about({ type: '13', entity_id: '601', entity_name: 'Train' }),
    'TrainLong text of R&D',
    'View Request',
    [
      [events.hr.bookings.getDetails, '601'],
      [route, '/hr/bookings/showMore'],
    ],
  ],
  [
    'Learning Manager',
    task('master_assessed_person_assigned'),
    'AnjaliLong text of R&D',
    'View Task',
    [
      [events.tasks.setDashboardConfig, { chartType: 'tasks_assessing_by_me' }],
      [route, '/tasks/dashboard'],
    ],
  ],
  [
    'Learning Manager',
    task('master_mentor_assigned'),
    'AnjaliLong text of R&D',
    'View Task',
    [
      [events.tasks.setDashboardConfig, { chartType: 'tasks_mentoring_by_me' }],
      [route, '/tasks/dashboard'],
    ],
  ],
  [
    'Learning Manager',
    task('master_assigned'),
    'AnjaliLong text of R&D',
    'View Task',
    [[route, '/tasks/pipeline']],
  ],
  [
    'Learning Manager',
    task('toString'),
    'AnjaliLong text of R&D',
    'View Task',
    [[route, '/tasks/detail/12']],
  ],
])('the page "%s" of %j leads on', (title, notification, text, name, steps) => {
  const { page, tap } = open(notification);
  expect(page.textContent).toBe(`${title}${text}${name}`);
  // Opening the page has already recorded the read mark, so the list is emptied to leave the
  // events of the tap.
  heard = [];
  tap(name);
  expect(heard).toEqual(steps);
});

test('the message being read stays when new ones have pushed it off the list', () => {
  const current = about({ type: '8' });
  // The list is empty here, so the page can come from current alone. Its id 7 matches the address
  // '7' but not '8', which ends in NoRecord.
  const pageOf = (notId: string) => show(<NotificationDetail notId={notId} inbox={{ ...LOADED, current }} />);
  expect(pageOf('7').page.textContent).toContain('Short text');
  expect(pageOf('8').page.textContent).not.toContain('Short text');
});

test('a button stands only where it leads somewhere', () => {
  // In turn: an unknown action, JSON that doesn't parse, JSON that parses to null, and no text at
  // all.
  for (const extra_data of ['{"action_type":"other"}', '{', 'null', undefined]) {
    // The selector is limited to the card because the bar has a back button of its own.
    expect(open(about({ type: '6', extra_data })).page.querySelectorAll('.card button')).toHaveLength(0);
  }
  UserAuthorization.setTaskManagerNotAuthorized();
  expect(open(task('master_assigned')).button('View Task')).toBeUndefined();
});

test('a release shows its text as it came, and its link if that is safe', () => {
  const release = (link: string) => open(about({ type: '4', link })).page;
  // The entities stay visible, since a release is shown as text and not as markup.
  const text = 'ReleaseThe title&lt;p&gt;Short text&lt;/p&gt;';
  expect(release('').textContent).toBe(text);
  expect(release('javascript:alert(1)').textContent).toBe(text);
  const page = release('https://notes.example/8');
  expect(page.textContent).toBe(`${text}There is one external link provided. click here.`);
  expect(page.querySelector('a')?.href).toBe('https://notes.example/8');
});

test("leaving a partner's message turns the profile back to its first tab", () => {
  const { tap } = open(about({ type: '12' }));
  heard = [];
  tap('Back');
  // Just the first event is compared, because the tab must be turned back before router.back runs,
  // and what follows is not this test's concern.
  expect(heard[0]).toEqual([events.referralPartner.updateTab, 'business_info']);
});

// Tags vanish, but the ends of paragraphs and line breaks leave a space between words. The third
// case is escaped twice, so its <b> is text and has to survive. The contents of style and script
// are dropped along with their tags.
test.each([
  ['Ticket &lt;b&gt;closed&lt;/b&gt; &amp;amp; rated', 'Ticket closed & rated'],
  ['&lt;p&gt;One&lt;/p&gt;&lt;p&gt;Two&lt;br&gt;Three&lt;/p&gt;', 'One Two Three'],
  ['&amp;lt;b&amp;gt; is a tag', '<b> is a tag'],
  ['&lt;style&gt;p {}&lt;/style&gt;It&#x27;s &lt;script&gt;run()&lt;/script&gt;here', "It's here"],
  [null, ''],
])('%j reads %j in a row', (escaped, text) => {
  expect(plainText(escaped)).toBe(text);
});
