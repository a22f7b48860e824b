import type { EventName } from '../../context/bus';
import { events } from '../../context/events';
import type { Constructor } from '../../mixins/deferrable';
import type { BaseModel } from './base_model';

/** What a model's state says of its tabs, under `expel`. */
export interface TabState {
  activeTab: string;
}

export interface Tabs {
  /** To be called once, before the feature's listeners bind the same event: they find the new tab in place. */
  initTabs(): void;
}

/**
 * Gives a model the choice of a tab. The root event is what the tab strip triggers. Each tab has a route of its own,
 * such as "#/tasks/list/High".
 */
export function Tabbable<Base extends Constructor<BaseModel<{ expel: TabState }>>>(
  base: Base,
  rootEvent: EventName<[tab: string]>,
): Base & Constructor<Tabs> {
  abstract class TabbableModel extends base {
    initTabs(): void {
      this.bus.bind(rootEvent, (tab) => {
        this.update(({ expel }) => {
          expel.activeTab = tab;
        });
        this.bus.trigger(events.ui.route, `#/${this.identifier}/list/${encodeURIComponent(tab)}`);
      });
    }
  }
  return TabbableModel;
}
