import { Mail, MessageSquare, Phone, PhoneCall } from 'lucide-preact';
import { BUS, type EventName } from '../../context/bus';
import { events } from '../../context/events';
import { Formatter } from '../formatter';
import { isCloudCallAllowed } from '../phone';
import { recordsIn } from '../values';

export interface CustomerContact {
  /** The kind of contact. */
  readonly label?: string;
  readonly contact_name?: string | null;
  readonly contact_group?: string | null;
  /** The phone number or mail address. */
  readonly value: string;
  /** The ways to reach the contact: "telno", "sms", "email". */
  readonly type?: readonly string[];
}

interface Props {
  customerContacts?: readonly CustomerContact[] | null;
  custId: string;
}

/** The people at a customer, each with the ways to reach them. */
export const CustomerContactMoreDetails = ({ customerContacts, custId }: Props) => (
  <>
    {recordsIn<CustomerContact>(customerContacts).map((contact, index) => (
      <Contact key={index} contact={contact} custId={custId} />
    ))}
  </>
);

const Contact = ({ contact, custId }: { contact: CustomerContact; custId: string }) => (
  <div class="contact">
    <div class="contact-text">
      <b>{contact.label}</b>
      <p class="row-line wrap caps">
        {Formatter.text(contact.contact_name)} - {Formatter.text(contact.contact_group)}
      </p>
      <p class="row-line wrap">{contact.value}</p>
    </div>
    {contact.value &&
      [contact.type ?? []].flat().map((way) => <Way key={way} way={way} contact={contact} custId={custId} />)}
  </div>
);

const makeCall: EventName<[number: string, custId: string]> = events.settings.makeCall;

function Way({ way, contact, custId }: { way: string; contact: CustomerContact; custId: string }) {
  const { value } = contact;
  const name = contact.contact_name || contact.label || value;
  if (way === 'telno' && isCloudCallAllowed()) {
    return (
      <button
        type="button"
        class="contact-act neutral cloud"
        aria-label={`Call ${name}`}
        onClick={() => BUS.trigger(makeCall, value, custId)}
      >
        <PhoneCall />
      </button>
    );
  }
  if (!Object.hasOwn(LINKS, way)) return null;
  const { scheme, verb, icon: Icon, color } = LINKS[way as keyof typeof LINKS];
  return (
    <a class={`contact-act ${color}`} href={`${scheme}:${value}`} aria-label={`${verb} ${name}`}>
      <Icon />
    </a>
  );
}

const LINKS = {
  telno: { scheme: 'tel', verb: 'Call', icon: Phone, color: 'neutral' },
  sms: { scheme: 'sms', verb: 'Message', icon: MessageSquare, color: 'approved' },
  email: { scheme: 'mailto', verb: 'Mail', icon: Mail, color: 'pending' },
};
