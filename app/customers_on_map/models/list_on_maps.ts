import { events } from '../../context/events';
import type { Place } from '../../context/events/arguments';
import type { MappedCustomer, ServerLocation } from '../../context/events/list_on_maps';
import { FeatureModel } from '../../context/feature_model';
import { includesId } from '../../lib/forms/choices';
import { errorText, type Failure, isDropped } from '../../lib/outcome';
import { Deferrable } from '../../mixins/deferrable';
import { Outgoing } from '../../mixins/outgoing';
import { write } from '../../mixins/write';

export interface EditedLocation {
  /** The location is being loaded. */
  readonly loading: boolean;
  readonly customerName: string;
  /** Whose location it is. */
  readonly customerId: string | null;
  readonly location: ServerLocation | null;
  /** The point that the user has captured and not saved yet. */
  readonly newLocation: Place | null;
}

export interface ListOnMapsState {
  /** The customers to show on the map. */
  readonly plotables: readonly MappedCustomer[];
  readonly edit: EditedLocation;
  /** The ids of the customers whose locations are being saved. */
  readonly saving: readonly unknown[];
}

const NO_LOCATION: EditedLocation = {
  loading: false,
  customerName: '',
  customerId: null,
  location: null,
  newLocation: null,
};
const EMPTY: ListOnMapsState = { plotables: [], edit: NO_LOCATION, saving: [] };

/** Whether the edited location is being loaded or saved. */
export const isBusy = ({ edit, saving }: ListOnMapsState): boolean =>
  edit.loading || includesId(saving, edit.customerId);

const FORM_TYPE = 'application/x-www-form-urlencoded; charset=UTF-8';

/** The customers on the map, and the location of the one that is being edited or driven to. */
export class ListOnMaps extends Deferrable(FeatureModel<ListOnMapsState>) {
  protected state = EMPTY;
  override readonly path = '/vantro/customer_location.php';
  private readonly outgoing = new Outgoing((saving) => this.set({ saving }));

  initWithList(customers: readonly MappedCustomer[] | undefined): void {
    if (!customers) return;
    this.set({ plotables: customers });
  }

  /** Loads where the customer is. What is held of the same customer stays, a captured point included. */
  async initEdit(customerId: string): Promise<void> {
    if (this.state.edit.customerId !== customerId) await this.loadLocation(customerId);
  }

  /** Keeps a point to be saved. */
  saveLocation(place?: Place): void {
    this.change({ newLocation: place ?? null });
  }

  async persistLocation(): Promise<void> {
    const { customerId, customerName, newLocation, loading } = this.state.edit;
    if (!customerId || !newLocation || loading) return;
    const location = { id: customerId, location: newLocation };
    const customer = this.outgoing.record(() => this.state.edit.customerId, customerName);
    await write(this.bus, '/vantro/outlets_location.php', {
      about: customer,
      headers: { 'content-type': FORM_TYPE },
      json: { type: 'employee', locations: [location] },
      undone: savingFailure,
      accepted: () => {
        this.bus.trigger(events.customers.refresh);
        if (!customer.isInHand()) return;
        // Another point may have been captured by now.
        const { edit } = this.state;
        this.loadLocation(customerId, edit.newLocation === newLocation ? null : edit.newLocation);
      },
    });
  }

  private async loadLocation(customerId: string, newLocation: Place | null = null): Promise<void> {
    this.change({ ...NO_LOCATION, customerId, newLocation, loading: true });
    const answer = await this.get<{ cust_name?: string; location?: ServerLocation | null }>({
      id: customerId,
    });
    if (isDropped(answer)) return;
    const { cust_name: customerName = '', location = null } = (answer.ok && answer.value) || {};
    this.change({ customerName, location, loading: false });
  }

  private change(changes: Partial<EditedLocation>): void {
    this.update(({ edit }) => {
      Object.assign(edit, changes);
    });
  }
}

function savingFailure(failure: Failure): string {
  if (failure.status === 0) return 'Unable to reach Corvane, Please check if you are online and try again.';
  return errorText(failure) || 'Could not save. Check the network and try again.';
}
