import { Phone, PhoneOff } from 'lucide-preact';
import { recordsIn } from '../../lib/values';
import { EmptyState } from '../../lib/views/empty_state';
import type { ContactSearchState, CustomerPhone } from '../models/contact_search';

interface Props extends ContactSearchState {
  onCall: (number: string, custId: string) => void;
}

/** The people whom the dialer has found, by customer. */
export const FoundContacts = ({ contacts, loading, onCall }: Props) => (
  <div class="infinite-scroll">
    {contacts.map(({ lead_code, cust_name, contacts: people }) => (
      <section key={lead_code}>
        <h2 class="group-head start caps">{cust_name}</h2>
        <ul>
          {recordsIn<CustomerPhone>(people).map(({ contact_no, contact_name }, place) => (
            <li class="row" key={place}>
              <span class="row-icon">
                <Phone />
              </span>
              <button type="button" class="row-text" onClick={() => onCall(contact_no, lead_code)}>
                <span class="row-title">{contact_name}</span>
                <span class="row-line">{contact_no}</span>
              </button>
            </li>
          ))}
        </ul>
      </section>
    ))}
    {contacts.length === 0 && !loading && <EmptyState icon={PhoneOff}>No contacts yet!</EmptyState>}
  </div>
);
