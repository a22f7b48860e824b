import type { EventBus } from '../../context/bus';
import { StoreMappingAction } from './store_mapping_action';
import { StoreMappingList } from './store_mapping_list';

/** The orders that wait to be mapped to their stores, and the form that does it. */
export class StoreMappings {
  readonly list: StoreMappingList;
  readonly action: StoreMappingAction;

  constructor(bus: EventBus) {
    this.list = new StoreMappingList(bus);
    this.action = new StoreMappingAction(bus, (order) => this.list.dropRow(order));
  }

  getState() {
    return { list: this.list.getState(), action: this.action.getState() };
  }
}
