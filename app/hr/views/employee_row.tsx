import { Mail, Phone } from 'lucide-preact';
import { useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { initials } from '../../lib/initials';
import { isCloudCallAllowed } from '../../lib/phone';
import { isEmpty } from '../../lib/values';
import type { Employee } from '../models/hub';

export const EmployeeRow = ({ employee }: { employee: Employee }) => {
  const { emp_name, designation, mobile, mail_id, profile_pic } = employee;
  return (
    <li class="row employee">
      <Portrait address={profile_pic} name={String(emp_name ?? '')} />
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

/** The employee's picture, or the initials where none comes. */
function Portrait({ address, name }: { address: Employee['profile_pic']; name: string }) {
  const [missing, setMissing] = useState<typeof address>();
  if (!address || missing === address) {
    return (
      <span class={`avatar large t${tintOf(name)}`} aria-hidden="true">
        {initials(name)}
      </span>
    );
  }
  return <img class="avatar large" src={address} alt="" loading="lazy" onError={() => setMissing(address)} />;
}

/** One of the five colours of initials, always the same for a name. */
const tintOf = (name: string): number =>
  1 + ([...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % 5);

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
