import {
  BriefcaseBusiness,
  ChartPie,
  GraduationCap,
  List,
  type LucideIcon,
  Plus,
  Search,
} from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { MenuItem, PopupMenu } from '../../lib/views/popup_menu';
import './task_menu.css';

const goTo = (path: string) => () => BUS.trigger(events.ui.route, path);

/** A task that is made here comes from nothing else. */
const createTask = () => BUS.trigger(events.tasks.create, { context: {}, reason: 'adhoc' });

const ENTRIES: readonly (readonly [text: string, icon: LucideIcon, onClick: () => void])[] = [
  ['Dashboard', ChartPie, goTo('/tasks/dashboard')],
  ['Create Task', Plus, createTask],
  ['Task list', List, goTo('/tasks/list')],
  ['Pipeline', GraduationCap, goTo('/tasks/pipeline')],
  ['Search task', Search, goTo('/tasks/search')],
  ['Master', BriefcaseBusiness, goTo('/tasks/master')],
];

/** Leads to the task manager's main screens. It stands at the end of a bar. */
export const TaskMenu = () => (
  <PopupMenu label="Task menu">
    {ENTRIES.map(([text, icon, onClick]) => (
      <MenuItem key={text} icon={icon} onClick={onClick}>
        <span class="task-menu-text">{text}</span>
      </MenuItem>
    ))}
  </PopupMenu>
);
