/*
 * Counts contacts by kind, with a name and an icon to show for each; the telephone types are taken
 * together as one.
 */
import { Globe, type LucideIcon, Mail, MessageCircle, Phone, Video } from 'lucide-preact';
import { isTelephone } from '../contacts/contact_types';
import type { ContactState } from './person_state';

interface Kind {
  readonly name: string;
  readonly icon: LucideIcon;
}

const PHONE: Kind = { name: 'Phone', icon: Phone };
const OTHERS: Readonly<Record<string, Kind>> = {
  4: { name: 'E-mail', icon: Mail },
  6: { name: 'Website', icon: Globe },
  7: { name: 'Google', icon: MessageCircle },
  8: { name: 'Skype', icon: Video },
};

/** How many of the contacts there are of each kind, the kind of the first one first. */
export function kindsOf(contacts: readonly ContactState[]): (Kind & { count: number })[] {
  // Kinds are told apart as objects, and a Map keeps the order of first entry: types 4, 1, 2 give
  // E-mail 1, Phone 2.
  const counts = new Map<Kind, number>();
  for (const { formElements } of contacts) {
    const type = formElements.contact_type.value;
    // A contact without a type, or of a type not listed, is left out.
    const kind = isTelephone(type) ? PHONE : type && OTHERS[type];
    if (kind) counts.set(kind, (counts.get(kind) ?? 0) + 1);
  }
  return [...counts].map(([kind, count]) => ({ ...kind, count }));
}
