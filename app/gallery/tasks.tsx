/*
 * Runs the task feature against the demo's task server and shows its detail view or, once the
 * route asks for it, its reply view. Loading the module sets the server address, authorizes, and
 * then starts the feature on the shared bus, in that order. The component holds only the chosen
 * id; the tasks are read from the started model on each drawing, and model or address changes
 * force that drawing.
 */
import { useLayoutEffect, useReducer, useState } from 'preact/hooks';
import { BUS } from '../context/bus';
import { events } from '../context/events';
import { setTaskManagerUrl } from '../lib/app_defaults';
import { UserAuthorization } from '../lib/user_authorization';
import { classes } from '../lib/views/classes';
import { router } from '../routes';
import { start } from '../tasks/start';
import { ReplyTo } from '../tasks/views/reply_to';
import { TaskDetailView } from '../tasks/views/task_detail_view';
import { Screen } from './screen';

// No page of the app leads to these screens yet. Here they work with the demo's task server.
setTaskManagerUrl('/demo/task_server/kavya');
UserAuthorization.authorizeTaskManager();
/**
 * Started once per module load, so its state outlasts the component and is shared by all of its
 * mounts.
 */
const main = start(BUS);

const samples = { Comments: 101, Notification: 99, Question: 97, Missing: 1 };

const isReplyOpen = () => router.getRoute().includes('reply');
// Follows only routes that begin with '/tasks/reply/' and ignores others here, so a request for
// another page does not make this listener leave the gallery.
BUS.bind(events.ui.route, (path) => {
  if (path.startsWith('/tasks/reply/')) router.setRoute(path);
});

export function TaskDetailViewWithReply() {
  const [id, open] = useState(samples.Comments);
  // The count itself is never read. Raising it forces a redraw, which is needed because neither
  // the model's state nor the address is state of this component.
  const [, redraw] = useReducer<number, void>((drawings) => drawings + 1, 0);
  // A layout effect subscribes before the effects that views run after painting, so a change which
  // those cause is not missed.
  useLayoutEffect(() => {
    // The same function has to be given to bind and unbind, and the wrapper keeps event arguments
    // away from the reducer.
    const draw = () => redraw();
    BUS.bind(events.models.changed, draw);
    window.addEventListener('hashchange', draw);
    return () => {
      BUS.unbind(events.models.changed, draw);
      window.removeEventListener('hashchange', draw);
    };
  }, []);
  // Read afresh on each drawing; a copy kept from an earlier one would miss later changes.
  const screen = { options: { id }, tasks: main.getState() };
  return (
    <>
      <div class="segments">
        {Object.entries(samples).map(([name, sample]) => (
          <button
            key={name}
            type="button"
            class={classes('segment', sample === id && 'active')}
            onClick={() => open(sample)}
          >
            {name}
          </button>
        ))}
      </div>
      <Screen>
        {isReplyOpen() ? <ReplyTo {...screen} masterStore={{}} /> : <TaskDetailView {...screen} />}
      </Screen>
    </>
  );
}
