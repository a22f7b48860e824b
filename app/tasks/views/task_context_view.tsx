/*
 * Draws what a task came from. Contexts whose `skew_id` isn't `MADE_IN_APP` are dropped, and the
 * rest are searched by reason: a notification becomes a card, and only without one is a question
 * drawn as a results view. With neither, nothing is drawn.
 */
import { decodeHTMLEntity, recordsIn } from '../../lib/values';
import { RichText } from '../../lib/views/rich_text';
import { TidewellResultsView } from '../../task_kit/views/tidewell_results_view';
import { MADE_IN_APP, type TaskContext, type TaskRecord } from '../models/records';

/** What a task was made from: a notification, or else a question to the reporting product. */
export function TaskContextView({ task }: { task: TaskRecord }) {
  const contexts = recordsIn<TaskContext>(task.contexts)
    .filter(({ skew_id }) => skew_id === MADE_IN_APP)
    .map(({ description_context }) => description_context);
  // The first context with the reason wins, and an entry without a `description_context` is passed
  // over.
  const contextFrom = (reason: string) => contexts.find((context) => context?.reason === reason)?.context;

  const notification = contextFrom('notification');
  if (notification) {
    return (
      <section class="card">
        <h2 class="card-head">{textIn(notification.title)}</h2>
        <div class="card-body">
          <RichText markup={decodeHTMLEntity(textIn(notification.body))} />
        </div>
      </section>
    );
  }
  const question = contextFrom('question');
  return question ? (
    <TidewellResultsView {...question} showFixedTable={false} showTitleAlways collapsible />
  ) : null;
}

const textIn = (value: unknown): string => (typeof value === 'string' ? value : '');
