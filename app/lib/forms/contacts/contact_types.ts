import { ContactNumber, Email, Required, Url, type Validator } from '../validators';

const TELEPHONES: readonly unknown[] = ['1', '2', '3', '5'];
const MAIL = '4';
const WEB = '6';

export const isTelephone = (type: unknown): boolean => TELEPHONES.includes(type);

const anything = [Required()];
const telephone = [Required(), ContactNumber()];
const mail = [Required(), Email()];
const web = [Required(), Url()];

/** What a contact of the type has to look like. */
export function checksOf(type: unknown): readonly Validator[] {
  if (isTelephone(type)) return telephone;
  if (type === MAIL) return mail;
  return type === WEB ? web : anything;
}
