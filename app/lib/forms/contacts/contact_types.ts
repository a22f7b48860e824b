/*
 * Finds the checks and the keyboard for a contact by the id of its type, where 4 and "4" count as
 * the same.
 */
import { KEYBOARDS } from '../../views/keyboards';
import { includesId, isSameId } from '../choices';
import { ContactNumber, Email, Required, Url } from '../validators';

const TELEPHONES = ['1', '2', '3', '5'];
const MAIL = '4';
const WEB = '6';

export const isTelephone = (type: unknown): boolean => includesId(TELEPHONES, type);

/**
 * Contacts of a kind share this one object, so its checks must not be changed in place.
 */
const telephone = { checks: [Required(), ContactNumber()], keyboard: KEYBOARDS.telephone };
const mail = { checks: [Required(), Email()], keyboard: KEYBOARDS.mail };
const web = { checks: [Required(), Url()], keyboard: KEYBOARDS.web };
const anything = { checks: [Required()], keyboard: undefined };

/** What a contact of the type has to look like, and what helps to type it. */
export function contactKind(type: unknown) {
  if (isTelephone(type)) return telephone;
  if (isSameId(type, MAIL)) return mail;
  return isSameId(type, WEB) ? web : anything;
}
