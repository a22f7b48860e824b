/*
 * Shows one group with its category, its order and a card for each of its task templates.
 * MasterScreen takes the group level of the state and the event to fetch with, and the summary is
 * drawn once it hands over a group.
 */
import { events } from '../../context/events';
import { recordsIn } from '../../lib/values';
import { NameValue } from '../../tasks/views/name_value';
import type { MastersState } from '../models/masters';
import type { GroupRecord, TaskTemplateRecord } from '../models/records';
import { TaskListItem } from './master_cards';
import { MasterScreen } from './master_screen';
import { MasterSummary } from './master_summary';
import { assignMaster } from './ways';

interface Props {
  id: number;
  taskMaster: MastersState;
}

/** A group and the templates of its tasks. */
export const GroupDetail = ({ id, taskMaster }: Props) => (
  <MasterScreen title="Group" id={id} level={taskMaster.group} fetch={events.tasks.master.group.fetch}>
    {(group) => group && <Summary group={group} />}
  </MasterScreen>
);

/**
 * The assign action is left out just for a template count of exactly 0. A count that is null or
 * absent keeps it, so an unknown number doesn't block assigning.
 */
const Summary = ({ group }: { group: GroupRecord }) => (
  <MasterSummary
    name={group.name}
    description={group.description}
    assign={group.task_template_count === 0 ? undefined : () => assignMaster('group', group.id)}
    values={
      <>
        <NameValue name="Category: " value={group.category?.label} />
        <NameValue name="Order: " value={group.order} />
      </>
    }
  >
    {recordsIn<TaskTemplateRecord>(group.task_templates).map((template) => (
      <TaskListItem key={template.id} master={template} />
    ))}
  </MasterSummary>
);
