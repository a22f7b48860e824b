import { Formatter } from '../../lib/formatter';

type Amount = string | number | null | undefined;

/** Amounts come as numbers or as texts. One of 0 counts as none either way. */
export const isSome = (amount: Amount): boolean => Boolean(amount) && Number(amount) !== 0;

/** In rupees; nothing for no amount. */
export const rupees = (amount: Amount): string => (isSome(amount) ? Formatter.currency(amount) : '');
