/*
 * Shows the values of one task template inside the shared MasterScreen. That screen fetches the
 * template by its id and calls the child function with the record, or with null as long as it has
 * none for this id. Because of anew the fetch runs on each mount, even if the template is already
 * there.
 */
import { events } from '../../context/events';
import { NameValue } from '../../tasks/views/name_value';
import { Resources } from '../../tasks/views/resources';
import type { MastersState } from '../models/masters';
import type { TaskTemplateRecord } from '../models/records';
import { MasterScreen } from './master_screen';
import { assignMaster } from './ways';

interface Props {
  /**
   * MasterScreen compares it with the id of the record opened last and hands over that record only
   * if the two agree.
   */
  id: number;
  taskMaster: MastersState;
}

/** What a task is made from. */
export const TaskTemplateDetail = ({ id, taskMaster }: Props) => (
  <MasterScreen
    title="Task"
    id={id}
    level={taskMaster.task}
    fetch={events.tasks.master.taskTemplate.fetch}
    anew
    assign={() => assignMaster('task', id)}
  >
    {(template) => <Values template={template} />}
  </MasterScreen>
);

/** Before the template is there, the values are empty. */
const Values = ({ template }: { template: TaskTemplateRecord | null }) => (
  <div class="cards">
    <section class="card">
      <dl class="card-body card-lead">
        <NameValue name="Name" value={template?.subject} />
        <NameValue name="Description" value={template?.description} />
        <NameValue name="Group" value={template?.group?.label} />
        <NameValue name="Category" value={template?.category?.label} />
        <NameValue
          name="Resources"
          separateLine
          value={template && <Resources resources={listOf(template)} />}
        />
        <NameValue name="Order" value={template?.order} />
        <NameValue name="Complexity" value={template?.complexity?.name} />
        <NameValue name="Assessment Required" value={template?.assessment_type?.name} />
      </dl>
    </section>
  </div>
);

/**
 * Resources that are null, missing or not a list count as none, so the view gets an array in each
 * case. A single string, for instance, becomes an empty list.
 */
const listOf = ({ resources }: TaskTemplateRecord): readonly string[] =>
  Array.isArray(resources) ? resources : [];
