import { castDraft } from 'immer';
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { StoreMappingItem } from '../../context/events/store_mappings';
import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import type { Saved } from '../../mixins/write';

export interface StoreMappingActionState extends WithForms {
  /** The order that is mapped, once one was chosen. */
  selectedCustomer: StoreMappingItem | null;
}

const { storeMappings, ui } = events;

/** Maps an order to its stores. The form starts anew each time. */
export class StoreMappingAction extends StateFusion(FeatureModel<StoreMappingActionState>) {
  protected state: StoreMappingActionState = { digest: {}, selectedCustomer: null };
  readonly form = new FormStateMachine({
    context: this,
    path: '/vantro/store_order_mapping_dsl.php',
    submitPath: '/vantro/store_order_mapping_dsl_submit.php',
    noCache: true,
  });

  constructor(
    bus: EventBus,
    private readonly onMapped: (order: StoreMappingItem) => void,
  ) {
    super(bus);
  }

  init(item: StoreMappingItem): Promise<void> {
    this.update((state) => {
      state.selectedCustomer = castDraft(item);
    });
    const { id, cust_id: custId } = item;
    return this.form.init({ id, custId, options: { id }, reopen: () => this.init(item) });
  }

  async takeAction(): Promise<void> {
    const { selectedCustomer: item } = this.state;
    if (!item) return;
    await this.form.takeAction({
      id: item.id,
      custId: item.cust_id,
      success: (saved) => {
        this.onMapped(item);
        this.showList(saved);
      },
    });
  }

  private showList({ wasLeft }: Saved): void {
    this.bus.trigger(storeMappings.flushCache);
    // Whoever has gone on meanwhile may be looking at the list.
    if (wasLeft) this.bus.trigger(storeMappings.list);
    else this.bus.trigger(ui.route, '/store_mappings/index', true);
  }
}
