import { FeatureModel } from '../../../context/feature_model';
import { isDropped } from '../../../lib/outcome';
import { isEmpty } from '../../../lib/values';
import { Deferrable } from '../../../mixins/deferrable';

export interface PreviewItem {
  readonly label: string;
  /** That of type "link" is the address of a file. */
  readonly value: string;
  readonly type?: string | null;
}

/** What has happened to a request at one time. */
export interface AuditEntry {
  readonly datetime?: string | null;
  readonly title?: string | null;
  /** The addresses of files. */
  readonly ticket?: readonly string[] | null;
  readonly by?: string | null;
  readonly description?: string | null;
  readonly status?: string | null;
}

/** Somebody who travels or stays. */
export interface BookingMember {
  readonly name?: string | null;
  /** "M" for male. */
  readonly gender?: string | null;
  readonly age?: string | number | null;
  readonly proof_type?: string | null;
  readonly proof_id?: string | null;
}

export interface BookingRecord {
  readonly id: string;
  /** What was asked for. */
  readonly preview?: readonly PreviewItem[] | null;
  readonly audit?: readonly AuditEntry[] | null;
  readonly members?: readonly BookingMember[] | null;
  /** The steps that can be taken next, such as "cancel". */
  readonly next_possible_actions?: readonly string[] | null;
}

export interface BookingDetailState {
  /** The request that was asked for last. */
  readonly requestId: string | null;
  /** Null while it is on its way, and when it didn't come. */
  readonly selectedBooking: BookingRecord | null;
  readonly loading: boolean;
  readonly failed: boolean;
}

const NOTHING_CHOSEN: BookingDetailState = {
  requestId: null,
  selectedBooking: null,
  loading: false,
  failed: false,
};

/** One request with all that is known of it. */
export class BookingDetail extends Deferrable(FeatureModel<BookingDetailState>) {
  protected state = NOTHING_CHOSEN;
  override readonly path = '/vantro/bookings.php';

  async getDetails(requestId: string): Promise<void> {
    this.replace({ ...NOTHING_CHOSEN, requestId, loading: true });
    const answer = await this.get<BookingRecord>({ purpose: 'detail', request_id: requestId });
    if (isDropped(answer)) return;
    const selectedBooking = answer.ok && !isEmpty(answer.value) ? answer.value : null;
    this.replace({ requestId, selectedBooking, loading: false, failed: !answer.ok });
  }
}
