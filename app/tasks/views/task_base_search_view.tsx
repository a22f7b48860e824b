/*
 * Shows the results of a search, for whichever list its parent hands in. The hook gets the present
 * question, a way to run an earlier one again and a way to the source screen. As long as it
 * returns no question, nothing is drawn. The paging and reload events pass through to
 * TaskPagesView, together with the error and what to show when nothing was found.
 */
import { BUS, type EventName } from '../../context/bus';
import type { TaskFilter } from '../../context/events/tasks';
import { RowBlocks } from '../../lib/views/row_blocks';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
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
  reload: EventName<[question?: TaskFilter]>;
  /** Where the user says what is looked for. */
  source: string;
}

const toSearch = gotoUrl('/tasks/search');

/** The tasks that the server has found. */
export function TaskBaseSearchView({ title, results, source, ...list }: Props) {
  // Here reload takes the earlier question as its argument, which is why the event's parameter is
  // optional.
  const question = useRecordOfPage(
    { subject: results.question },
    (before) => BUS.trigger(list.reload, before),
    gotoUrl(source, true),
  );
  // Has to stay below the hook, which must run on every render.
  if (!question) return null;
  return (
    <>
      <TitleBar title={title} showBackButton customButton={<TaskMenu />} />
      <main class="page fill">
        <TaskPagesView
          list={results}
          {...list}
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
}
