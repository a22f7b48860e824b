/*
 * Turns a notification into the component that shows it in full. pageOf looks at not_type first
 * and then at the type in other_data, and the component it returns fills NotificationPage with a
 * heading, a text and whatever action the type calls for. A button either goes straight to a route
 * or first triggers an event on BUS that names the tab or record wanted, and then the route. That
 * order matters where the path itself carries no tab or id.
 */
import type { ComponentType } from 'preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { safeAddress } from '../../lib/safe_link';
import { openLinkOutside } from '../../lib/views/rich_text';
import type { NotificationItem } from '../../push/notification_item';
import { gotoUrl } from '../../routes';
import { NotificationAction, NotificationPage } from './notification_page';
import { readRecord } from './read_record';
import { TaskNotification } from './task_notification';

interface Props {
  notification: NotificationItem;
}

function ReleaseNotification({ notification: { title, description, other_data } }: Props) {
  // A link that safeAddress turns down leaves out the whole paragraph. The description is set as
  // text, not passed through RichText, so escaped markup in it shows literally.
  const link = safeAddress(other_data?.link);
  return (
    <NotificationPage title="Release" heading={title}>
      <p class="as-written">{description}</p>
      {link && (
        <p>
          There is one external link provided.{' '}
          {/* biome-ignore lint/a11y/noAmbiguousAnchorText: the text before it says where it leads */}
          <a href={link} onClick={openLinkOutside}>
            click here.
          </a>
        </p>
      )}
    </NotificationPage>
  );
}

/**
 * The button depends on JSON inside a string: '{"action_type":"kpi"}' in extra_data gives View
 * KPI. Broken or absent JSON makes readRecord return undefined, and the page then has no button.
 */
const DefaultNotification = ({ notification: { title, description, other_data } }: Props) => (
  <NotificationPage title="Notification" heading={title} text={description}>
    <DefaultAction type={readRecord<{ action_type?: unknown }>(other_data?.extra_data)?.action_type} />
  </NotificationPage>
);

/**
 * The type comes out of parsed JSON and may be anything, hence unknown and the strict comparisons.
 */
function DefaultAction({ type }: { type: unknown }) {
  if (type === 'kpi') {
    return <NotificationAction onClick={gotoUrl('/agile_cprr/kpi')}>View KPI</NotificationAction>;
  }
  if (type === 'arp') {
    return <NotificationAction onClick={gotoUrl('/agile_cprr/arp')}>View ARP</NotificationAction>;
  }
  if (type !== 'store_mappings') return null;
  // The flush goes out before the route, so its listeners hear it ahead of the page change.
  const showPendings = () => {
    BUS.trigger(events.storeMappings.flushCache);
    BUS.trigger(events.ui.route, '/store_mappings/index');
  };
  return <NotificationAction onClick={showPendings}>View Pendings</NotificationAction>;
}

const JointWorkNotification = ({ notification: { title, description } }: Props) => (
  <NotificationPage title="Joint Activity" heading={title} text={description}>
    <NotificationAction onClick={gotoUrl('/tomorrow_plan/joint_notifications')}>
      Add/Reject to your plan
    </NotificationAction>
  </NotificationPage>
);

function TicketNotification({ notification: { body, other_data } }: Props) {
  // Encoding keeps an id with a slash or question mark within one path segment; 20417 passes
  // unchanged.
  const ticketId = encodeURIComponent(other_data?.entity_id ?? '');
  return (
    <NotificationPage title="Ticket" heading={other_data?.entity_name} text={body}>
      <NotificationAction onClick={gotoUrl(`/tickets/notification_detail/${ticketId}`)}>
        View Ticket
      </NotificationAction>
    </NotificationPage>
  );
}

function ReferralPartnerProfile({ notification: { body, other_data } }: Props) {
  // The tab is set by event because the profile path doesn't name one. The back arrow sets
  // business_info before the page is left.
  const openTab = (tab: string) => BUS.trigger(events.referralPartner.updateTab, tab);
  const updateBankDetails = () => {
    openTab('bank_info');
    BUS.trigger(events.ui.route, '/referral_partner/profile');
  };
  return (
    <NotificationPage
      title="Profile Update"
      heading={other_data?.entity_name}
      text={body}
      onBack={() => openTab('business_info')}
    >
      <NotificationAction onClick={updateBankDetails}>Update Bank Details</NotificationAction>
    </NotificationPage>
  );
}

function BookingNotification({ notification: { body, other_data } }: Props) {
  // The path holds no booking id, so getDetails has to pass it on, and does so before the route
  // changes.
  const viewRequest = () => {
    BUS.trigger(events.hr.bookings.getDetails, other_data?.entity_id ?? '');
    BUS.trigger(events.ui.route, '/hr/bookings/showMore');
  };
  return (
    <NotificationPage title="Bookings Request" heading={other_data?.entity_name} text={body}>
      <NotificationAction onClick={viewRequest}>View Request</NotificationAction>
    </NotificationPage>
  );
}

/** Of any other type there is nothing but its text, which a row of the list cuts off. */
const PlainNotification = ({ notification: { title, description, body } }: Props) => (
  <NotificationPage title="Notification" heading={title} text={body || description} />
);

/** By the type of what a notification is about. */
const notificationTypeMapper: ReadonlyMap<unknown, ComponentType<Props>> = new Map([
  ['4', ReleaseNotification],
  ['6', DefaultNotification],
  ['8', JointWorkNotification],
  ['9', DefaultNotification],
  ['11', TicketNotification],
  ['12', ReferralPartnerProfile],
  ['13', BookingNotification],
]);

/**
 * String() lets a numeric 4 match the key '4'. An absent type becomes 'undefined', finds no entry
 * and falls back to PlainNotification.
 */
export const pageOf = ({ not_type, other_data }: NotificationItem): ComponentType<Props> =>
  not_type === 'task_manager'
    ? TaskNotification
    : (notificationTypeMapper.get(String(other_data?.type)) ?? PlainNotification);
