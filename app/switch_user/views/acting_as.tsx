import { UserCog } from 'lucide-preact';
import './acting_as.css';

/** Below every page, for as long as the user acts as another employee. It leads to where that ends. */
export const ActingAs = ({ employee }: { employee: string }) => (
  <a class="acting-as" href="#/switch_user">
    <UserCog />
    Acting as {shortName(employee)}
  </a>
);

/** "Kavya N.", so that there is room for it on a narrow phone. The menu has the whole name. */
const shortName = (name: string): string => name.trim().replace(/\s+(\S)\S*$/, ' $1.');
