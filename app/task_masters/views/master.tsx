/*
 * Chooses what is seen from the route's options. The list is rendered on every route and merely
 * hidden by a class, so it is not unmounted while another screen is open.
 */
import type { TaskScreenProps } from '../../tasks/views/screen';
import { CategoryDetail } from './category_detail';
import { GroupDetail } from './group_detail';
import { MasterList } from './master_list';
import { TaskAssign } from './task_assign';
import { TaskTemplateDetail } from './task_template_detail';

/** The lists of masters, or one screen over them. They stay as they are under it. */
export function Master(props: TaskScreenProps) {
  const { action, page } = props.options;
  // Action 'master' without a page shows the list; with page 'group' it is hidden and its title
  // becomes false.
  const showsList = action === 'master' && !page;
  return (
    <>
      <div class={showsList ? undefined : 'hidden'}>
        <MasterList taskMaster={props.taskMaster} title={showsList && 'Task Master'} />
      </div>
      <ScreenAbove {...props} />
    </>
  );
}

function ScreenAbove({ options, taskMaster }: TaskScreenProps) {
  if (options.action === 'assign') return <TaskAssign form={taskMaster.assign} />;
  // It also serves as the key below, so going from one category to another mounts a fresh screen.
  const id = Number(options.id);
  switch (options.page) {
    case 'category':
      return <CategoryDetail key={id} {...{ id, taskMaster }} />;
    case 'group':
      return <GroupDetail key={id} {...{ id, taskMaster }} />;
    case 'task':
      return <TaskTemplateDetail key={id} {...{ id, taskMaster }} />;
    default:
      return null;
  }
}
