import { BUS, type EventName } from '../../context/bus';
import { Tabs } from '../../lib/views/tabs';

interface Props {
  /** The labels, in order. */
  tabs: readonly string[];
  activeTab?: string;
  /** Gets the tapped tab, also when it is the active one. */
  rootEvent: EventName<[tab: string]>;
}

/** The tabs of a model with `Tabbable`, which answers the event. */
export const TabHeader = ({ tabs, activeTab, rootEvent }: Props) => (
  <Tabs
    tabs={tabs.map((tab) => ({ id: tab, label: tab }))}
    active={activeTab}
    onSelect={(tab) => BUS.trigger(rootEvent, tab)}
  />
);
