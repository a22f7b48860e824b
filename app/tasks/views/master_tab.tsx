import type { MasterType } from '../../context/events/tasks';
import { Tabs } from '../../lib/views/tabs';
import './master_tab.css';

const TABS = [
  { id: 'category', label: 'Category' },
  { id: 'group', label: 'Group' },
  { id: 'task', label: 'Task' },
] as const satisfies readonly { id: MasterType; label: string }[];

interface Props {
  activeTab: MasterType | undefined;
  /** Gets the tapped tab, also when it is the active one. */
  onTabClick: (tab: MasterType) => void;
}

/** The kinds of masters, as tabs. */
export const MasterTab = ({ activeTab, onTabClick }: Props) => (
  <div class="master-tab">
    <Tabs tabs={TABS} active={activeTab} onSelect={onTabClick} />
  </div>
);
