import type { OptionsCallback } from '../../lib/state_machine/types';
import type { ComingPicture } from '../../platform/camera';

/** An edit of one form field. Every feature that owns a form hears of it in this way. */
export type FieldEdit = [fieldId: string, value: unknown];

/** A select field's request for its options; with a callback they go to it instead of the form's state. */
export type OptionsRequest = [fieldId: string, query: Record<string, unknown>, callback?: OptionsCallback];

/** The data address of a JPEG, or a picture that is still on its way from the camera. */
export type TakenPicture = string | ComingPicture;

/** The outstanding order that a receipt is for, and what is left to pay of it. */
export type OutstandingOrder = [orderNumber: string | null, amount: string | null];

/** A request for more of one group of a loaded detail. */
export type DetailPage = [custId: string, groupKey: string | number, loaded: number, pageSize?: number];

/**
 * The customer that a form acts on, handed over by the list or screen that opens the form. In practice the
 * opener's own row.
 */
export interface CustomerSummary {
  readonly cust_id: string;
  readonly cust_name?: string | null;
  readonly lead_status?: string | null;
  readonly prospect_status?: string | null;
  /** The opener's own record, such as a reminder. */
  readonly id?: string | null;
  /** Values that the form starts with, by field. */
  readonly form_elements?: Readonly<Record<string, unknown>> | null;
  /** Set by the opener, in place of whatever a row brings along under this name. */
  readonly wayBack?: WayBack;
}

/** Where a form leads after a successful submission. */
export interface WayBack {
  /** The route to return to. */
  readonly origin?: string;
  /** The event to trigger on return, and its arguments. */
  readonly replayEvent?: string;
  readonly args?: readonly unknown[];
}

/** A card of a dashboard: a figure, behind which is a list. */
export interface SummaryCard {
  readonly id: string;
  /** The figure; "0" when there is nothing to list. */
  readonly text: string;
  readonly summary: string;
}

/** The first and the last day of what is shown, as "2025-03-05"; none where they aren't chosen. */
export interface DateWindow {
  readonly from_date?: string | null;
  readonly to_date?: string | null;
}

/** The days whose figures a dashboard shows. Only a range names them. */
export interface WindowFilter extends DateWindow {
  /** "today", "mtd" for the month to date, or "range". */
  readonly window: string;
}

/** A month "1" to "12" and its year; both empty where no month is chosen. */
export interface MonthOfYear {
  readonly month: string;
  readonly year: string | number;
}

/** A point on the map. */
export interface Place {
  readonly lat: number;
  readonly lng: number;
}
