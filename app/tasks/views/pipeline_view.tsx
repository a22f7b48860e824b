/*
 * Asks for the pipeline each time the screen opens and draws whatever the model holds meanwhile,
 * so tasks from before are there at once. The ref from useOpenedTaskPlace ties the scrolling block
 * to the place of the task opened last. For a known user a menu leads to the ended tasks: it sets
 * the filter of the custom list and then routes there.
 */
import { GraduationCap, List } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { EmptyState } from '../../lib/views/empty_state';
import { Loader } from '../../lib/views/loader';
import { MenuItem, PopupMenu } from '../../lib/views/popup_menu';
import { SkeletonRows } from '../../lib/views/skeleton_rows';
import { router } from '../../routes';
import { RetryControl } from '../../task_kit/views/retry_control';
import { TitleBar } from '../../task_kit/views/title_bar';
import { type PipelineState, tasksIn } from '../models/pipeline';
import { ENDED_STATUSES, NOBODY } from '../models/records';
import { useOpenedTaskPlace } from './opened_task_place';
import { PipelineChips } from './pipeline_chips';
import { PipelineTask } from './pipeline_task';
import type { TaskScreenProps } from './screen';

const { pipeline, customTaskList } = events.tasks;

/** What the user still has to learn, by the status or importance that was tapped on the dashboard. */
export function PipelineView({ tasks }: TaskScreenProps) {
  const userId = tasks.expel.logged_in_user_id;
  useEffect(() => {
    BUS.trigger(pipeline.fetch);
    // The effect has no dependencies, so the filter is reset once, when the screen is left, and
    // not between renders.
    return () => BUS.trigger(pipeline.resetFilter);
  }, []);
  return (
    <>
      <TitleBar
        title="Learning Pipeline"
        showBackButton
        onBack={() => router.back(1, '/tasks/dashboard')}
        customButton={userId !== NOBODY && <OldTasks userId={userId} />}
      />
      <main class="page fill">
        <PipelineChips filter={tasks.pipeline.filter} />
        <TaskList pipeline={tasks.pipeline} />
      </main>
      {tasks.pipeline.loading && <Loader />}
    </>
  );
}

/**
 * Renamed to state because pipeline already names the events in this module, and the retry control
 * needs those.
 */
function TaskList({ pipeline: state }: { pipeline: PipelineState }) {
  const { failed, answered } = state;
  const tasks = tasksIn(state);
  // Until answered is true the hook may put the list back in place after each render. The first
  // render with an answer is the last one in which it does so.
  const block = useOpenedTaskPlace(tasks, answered);
  // Only an answered, empty list may say that there are no tasks. Before the answer skeleton rows
  // stand there, and after a failure neither is shown, just the retry control.
  const nothing = answered ? (
    <EmptyState icon={GraduationCap}>No learning tasks available</EmptyState>
  ) : (
    <SkeletonRows />
  );
  return (
    <div class="infinite-scroll" ref={block}>
      {failed && <RetryControl message="Could not load the pipeline." event={pipeline.fetch} />}
      <ul>
        {tasks.map((task, index) => (
          <PipelineTask key={task.id} task={task} position={index + 1} />
        ))}
      </ul>
      {tasks.length === 0 && !failed && nothing}
    </div>
  );
}

/** Leads to what the user has learnt or given up. */
function OldTasks({ userId }: { userId: number }) {
  const showThem = () => {
    BUS.trigger(customTaskList.updateFilter, { assigned_to_id: userId, 'status_id[]': ENDED_STATUSES });
    BUS.trigger(events.ui.route, '/tasks/pending');
  };
  return (
    <PopupMenu>
      <MenuItem icon={List} onClick={showThem}>
        Tasks
      </MenuItem>
    </PopupMenu>
  );
}
