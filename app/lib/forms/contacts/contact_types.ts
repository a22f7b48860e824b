import { includesId, isSameId } from '../choices';
import { ContactNumber, Email, Required, Url, type Validator } from '../validators';

const TELEPHONES = ['1', '2', '3', '5'];
const MAIL = '4';
const WEB = '6';

export const isTelephone = (type: unknown): boolean => includesId(TELEPHONES, type);

const anything = [Required()];
const telephone = [Required(), ContactNumber()];
const mail = [Required(), Email()];
const web = [Required(), Url()];

/** What a contact of the type has to look like. */
export function checksOf(type: unknown): readonly Validator[] {
  if (isTelephone(type)) return telephone;
  if (isSameId(type, MAIL)) return mail;
  return isSameId(type, WEB) ? web : anything;
}
