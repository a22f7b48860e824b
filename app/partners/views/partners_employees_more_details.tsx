/*
 * Shows one employee in a sheet, with a link for each known way to reach them and an action that
 * leads to their form. Contact details without a value are left out.
 */
import { type LucideIcon, Mail, Pencil, Phone } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { MoreDetails } from '../../lib/views/more_details';
import type { PartnerEmployee } from '../models/partners_employees_list';
import { EDIT, mayChangeEmployees } from './employee_pages';

interface Props {
  employee: PartnerEmployee;
  close: () => void;
}

/** The sheet about one employee: how to reach them, and the way to their form. */
export function PartnersEmployeesMoreDetails({ employee, close }: Props) {
  const { id, name, designation, start_date, email, phone, mobile } = employee;
  // Without the right to write, the action stays in the array but is marked as hidden.
  const actions = [
    { icon: Pencil, text: 'Edit', action: () => edit(employee), hidden: !mayChangeEmployees() },
  ];
  return (
    <MoreDetails title={`${id} - ${name}`} actions={actions} closeHandler={close}>
      <p>{designation}</p>
      {start_date && <p>Start date: {start_date}</p>}
      <h3 class="caption">Contact Details:</h3>
      {email && <Contact value={email} href={`mailto:${email}`} icon={Mail} label={`Mail ${name}`} />}
      {phone && <Contact value={phone} href={`tel:${phone}`} icon={Phone} label={`Phone ${name}`} />}
      {mobile && <Contact value={mobile} href={`tel:${mobile}`} icon={Phone} label={`Mobile ${name}`} />}
    </MoreDetails>
  );
}

interface ContactProps {
  value: string;
  href: string;
  icon: LucideIcon;
  /** What a tap on the icon does. */
  label: string;
}

/**
 * The prop is renamed because JSX takes a tag in lower case for a plain HTML element and not for a
 * component.
 */
const Contact = ({ value, href, icon: Icon, label }: ContactProps) => (
  <div class="contact">
    <p class="contact-text">{value}</p>
    <a class="contact-act neutral" href={href} aria-label={label}>
      <Icon />
    </a>
  </div>
);

/**
 * The form's model is told before the route changes, so the page opens with this employee as its
 * subject. Null has to become {} here: the model's defaults apply only to undefined, and
 * Object.entries would throw on null.
 */
function edit({ id, name, form_elements }: PartnerEmployee): void {
  BUS.trigger(events.partners.employees.edit, { employeeId: id, employeeName: name }, form_elements ?? {});
  BUS.trigger(events.ui.route, EDIT);
}
