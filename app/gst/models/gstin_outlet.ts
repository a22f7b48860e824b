/** Somebody at an outlet who can get the one-time password. */
export interface GstinContact {
  /** The mobile number. */
  readonly contact: string;
  readonly name: string;
}

/** An outlet whose GSTIN the user may update. */
export interface GstinOutlet {
  readonly cust_id: string;
  readonly gstin_no?: string | null;
  readonly business_name?: string | null;
  /** Unset until it is stated whether there is one. */
  readonly is_gstin?: boolean | null;
  readonly cust_contact?: readonly GstinContact[] | null;
  /** What to do about an outlet without contacts. */
  readonly message?: string | null;
}

/** Fifteen letters and digits; hyphens and underscores are taken, too. */
export const isGstin = (text: string | null | undefined): boolean => /^[\w-]{15}$/.test(text ?? '');

/** What is still to be stated before a one-time password can be sent to confirm it, in the order of the form. */
export function missingIn(outlet: GstinOutlet | undefined, contact: string | null): string[] {
  if (!outlet) return ['outlet'];
  const { is_gstin: hasGstin, gstin_no: number, business_name: name } = outlet;
  if (typeof hasGstin !== 'boolean') return ['is_gstin'];
  const stated = { gstin_no: !hasGstin || isGstin(number), business_name: !hasGstin || name, contact };
  return Object.entries(stated).flatMap(([entry, isStated]) => (isStated ? [] : entry));
}
