import type { EventName } from '../../context/bus';
import { RowBlocks } from '../../lib/views/row_blocks';
import { gotoUrl } from '../../routes';
import { TitleBar } from '../../task_kit/views/title_bar';
import type { PagesState } from '../models/pagination';
import { TaskItemView } from './task_item_view';
import { TaskMenu } from './task_menu';
import { TaskPagesView } from './task_pages_view';

interface Props {
  title: string;
  results: PagesState;
  nextPage: EventName;
  reload: EventName;
}

const toSearch = gotoUrl('/tasks/search');

/** The tasks that the server has found. */
export const TaskBaseSearchView = ({ title, results, nextPage, reload }: Props) => (
  <>
    <TitleBar title={title} showBackButton customButton={<TaskMenu />} />
    <main class="page fill">
      <TaskPagesView
        list={results}
        nextPage={nextPage}
        reload={reload}
        failure={results.error}
        empty={
          <button type="button" class="blank" onClick={toSearch}>
            No results found! Click to refine your search criteria
          </button>
        }
      >
        <RowBlocks rows={results.rows}>{(task) => <TaskItemView key={task.id} task={task} />}</RowBlocks>
      </TaskPagesView>
    </main>
  </>
);
