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

/** Whether a one-time password can be sent to confirm what is stated of the outlet. */
export function isStated(outlet: GstinOutlet, contact: string | null): boolean {
  if (!contact || typeof outlet.is_gstin !== 'boolean') return false;
  return !outlet.is_gstin || (isGstin(outlet.gstin_no) && Boolean(outlet.business_name));
}
