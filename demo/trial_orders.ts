/** What becomes of a trial order, by the last letter or digit of the order number. All others are granted. */
export const REFUSED = '2';
export const UNKNOWN = '3';
