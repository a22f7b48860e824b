/*
 * Draws one employee: portrait, name, designation, and a way to call or write for each number and
 * address that is not empty. Numbers may come as a single text, a list or nothing, and are brought
 * into one list first.
 */
import { Mail, Phone } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { isCloudCallAllowed } from '../../lib/phone';
import { isEmpty } from '../../lib/values';
import { Portrait } from '../../lib/views/portrait';
import type { Employee } from '../models/hub';

export const EmployeeRow = ({ employee }: { employee: Employee }) => {
  const { emp_name, designation, mobile, mail_id, profile_pic } = employee;
  // The portrait and its tint need text, whatever the record holds. A missing name becomes empty
  // text, whose letters sum to 0 and give t1; 'Al' sums to 65 + 108 = 173, which leaves 3 after
  // division by 5 and gives t4.
  const name = String(emp_name ?? '');
  return (
    <li class="row employee">
      <Portrait address={profile_pic} name={name} tint={`t${tintOf(name)}`} loading="lazy" />
      <div class="contact-text">
        <b>{emp_name}</b>
        <p class="row-line wrap">{designation}</p>
        {numbersIn(mobile).map((number, place) => (
          <p key={place}>
            <NumberLink number={number} />
          </p>
        ))}
        {!isEmpty(mail_id) && (
          <p>
            <a class="more" href={`mailto:${mail_id}`}>
              <Mail />
              {mail_id}
            </a>
          </p>
        )}
      </div>
    </li>
  );
};

/** Some employees have an empty one. */
const numbersIn = (mobile: Employee['mobile']): string[] =>
  [mobile ?? []].flat().filter((number) => !isEmpty(number));

/** One of the five colours of initials, always the same for a name. */
const tintOf = (name: string): number =>
  1 + ([...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % 5);

/**
 * Asked at each drawing: where cloud calls are allowed, a tap triggers makeCall with the number;
 * otherwise the tel link hands it to the device.
 */
const NumberLink = ({ number }: { number: string }) =>
  isCloudCallAllowed() ? (
    <button type="button" class="more" onClick={() => BUS.trigger(events.settings.makeCall, number)}>
      <Phone />
      {number}
    </button>
  ) : (
    <a class="more" href={`tel:${number}`}>
      <Phone />
      {number}
    </a>
  );
