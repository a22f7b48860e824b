/*
 * Keeps the selected ticket, the activities loaded for it and the one activity picked out of them.
 * Selecting a ticket loads nothing: getActivities has to follow, and it does nothing while no
 * ticket is selected.
 */
import { castDraft } from 'immer';
import type { SupportActivity } from '../../context/events/customer_history';
import type { SupportTicket } from '../../context/events/ticket_entry';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';

/** A ticket, and whose it is, whichever customer is chosen by then. */
interface TicketInQuestion {
  readonly ticket: SupportTicket;
  readonly custId: string | null | undefined;
}

export interface ActivitiesState {
  /** What came from the server. */
  readonly expel: {
    selectedSupport: TicketInQuestion | null;
    supportActivities: readonly SupportActivity[];
    selectedActivity: SupportActivity | null;
    loading: boolean;
    failed: boolean;
  };
}

const NO_TICKET: ActivitiesState = {
  expel: {
    selectedSupport: null,
    supportActivities: [],
    selectedActivity: null,
    loading: false,
    failed: false,
  },
};

/** As many as the server is asked for. There are no further pages. */
const MOST = 1000;

/** What was done about one ticket of a customer. */
export class TicketActivities extends Deferrable(FeatureModel<ActivitiesState>) {
  protected state = NO_TICKET;
  override readonly path = '/vantro/get_customer_details.php';

  /**
   * The activities of the former ticket stay in the state until getActivities clears them.
   */
  updateSelected(selectedSupport: TicketInQuestion): void {
    this.show({ selectedSupport });
  }

  updateActivity(activity: SupportActivity): void {
    this.show({ selectedActivity: activity });
  }

  async getActivities(): Promise<void> {
    const { selectedSupport } = this.state.expel;
    if (!selectedSupport) return;
    const { ticket, custId } = selectedSupport;
    // Cleared before the request leaves, so that old activities are not shown under the new ticket
    // while it runs.
    this.show({ supportActivities: [], loading: true, failed: false });
    const answer = await this.get<{ elements?: unknown } | null>({
      purpose: 7,
      ticket_id: ticket.id,
      cust_id: custId,
      offset: 0,
      page_size: MOST,
    });
    // A dropped answer writes nothing, so it can neither list its rows nor switch off loading for
    // a later request.
    if (isDropped(answer)) return;
    // A failure and an empty answer both give an empty list, and only failed tells them apart.
    const supportActivities = answer.ok ? recordsIn<SupportActivity>(answer.value?.elements) : [];
    this.show({ supportActivities, loading: false, failed: !answer.ok });
  }

  /**
   * Merges just the fields it is given, so selecting an activity leaves the ticket and the list
   * alone.
   */
  private show(changes: Partial<ActivitiesState['expel']>): void {
    this.update(({ expel }) => {
      Object.assign(expel, castDraft(changes));
    });
  }
}
