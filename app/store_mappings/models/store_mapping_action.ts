/*
 * Opens the form for one order, sends it and, once the server has taken it, has the list catch up.
 * init makes the order the subject of the form and takeAction reads that subject again, so init
 * has to come first. The owner passes in onMapped to learn which order is done.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { StoreMappingItem } from '../../context/events/store_mappings';
import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { leadToList } from '../../mixins/lead_to_list';

/** The form is about the order that is mapped. */
export type StoreMappingActionState = WithForms<StoreMappingItem>;

const { storeMappings } = events;

/** Maps an order to its stores. The form starts anew each time. */
export class StoreMappingAction extends StateFusion(FeatureModel<StoreMappingActionState>) {
  protected state: StoreMappingActionState = { digest: {} };
  readonly form = new FormStateMachine<StoreMappingItem>({
    context: this,
    path: '/vantro/store_order_mapping_dsl.php',
    submitPath: '/vantro/store_order_mapping_dsl_submit.php',
    keeps: 'forVisit',
  });

  constructor(
    bus: EventBus,
    private readonly onMapped: (order: StoreMappingItem) => void,
  ) {
    super(bus);
  }

  init(item: StoreMappingItem): Promise<void> {
    const { id, cust_id: custId } = item;
    return this.form.init({ subject: item, id, custId, options: { id } });
  }

  async takeAction(): Promise<void> {
    // Read before the wait, so that success reports the order that was sent, even if another has
    // been opened meanwhile.
    const item = this.form.subject;
    if (!item) return;
    await this.form.takeAction({
      id: item.id,
      custId: item.cust_id,
      success: (saved) => {
        this.onMapped(item);
        // Cached pages may still hold the order, so they are dropped before leadToList leads back
        // to the list, which could otherwise be filled from them again.
        this.bus.trigger(storeMappings.flushCache);
        leadToList(this.bus, saved, storeMappings.list, '/store_mappings/index');
      },
    });
  }
}
