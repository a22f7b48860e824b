/*
 * Shows one category with its values and a card for each of its groups. MasterScreen gets the
 * category level of the state and the event to fetch with, and hands the category to the child
 * function, which draws nothing as long as there is none.
 */
import { events } from '../../context/events';
import { recordsIn } from '../../lib/values';
import { NameValue } from '../../tasks/views/name_value';
import type { MastersState } from '../models/masters';
import type { CategoryRecord, GroupRecord } from '../models/records';
import { GroupListItem } from './master_cards';
import { MasterScreen } from './master_screen';
import { MasterSummary } from './master_summary';
import { assignMaster } from './ways';

interface Props {
  id: number;
  taskMaster: MastersState;
}

/** A category and its groups. */
export const CategoryDetail = ({ id, taskMaster }: Props) => (
  <MasterScreen
    title="Category"
    id={id}
    level={taskMaster.category}
    fetch={events.tasks.master.category.fetch}
  >
    {(category) => category && <Summary category={category} />}
  </MasterScreen>
);

function Summary({ category }: { category: CategoryRecord }) {
  const { id, name, description, group_count, task_template_count } = category;
  // Either count at 0 leaves the screen without an assign action: 2 groups with 0 templates still
  // count as empty. A count that is null or absent does not, because the comparison is strict.
  const isEmpty = group_count === 0 || task_template_count === 0;
  // These records carry no id in their type, so their place in the list serves as the key.
  const prerequisites = recordsIn<{ name?: string | null }>(category.prerequisites);
  return (
    <MasterSummary
      {...{ name, description }}
      assign={isEmpty ? undefined : () => assignMaster('category', id)}
      values={
        <>
          <NameValue name="Type: " value={category.learning_type_label} />
          <NameValue
            name="Prerequisite: "
            value={
              prerequisites.length > 0
                ? prerequisites.map((needed, place) => <div key={place}>{needed.name}</div>)
                : 'None'
            }
          />
        </>
      }
    >
      {recordsIn<GroupRecord>(category.groups).map((group) => (
        <GroupListItem key={group.id} master={group} />
      ))}
    </MasterSummary>
  );
}
