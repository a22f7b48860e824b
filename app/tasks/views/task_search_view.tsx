/*
 * Fetches the search form when the screen opens and lets the user send it. The form is drawn by
 * `ServerFormScreen` from the state in `digest`, and its inputs are reported under the `search`
 * events.
 */
import { Search } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { RetryControl } from '../../task_kit/views/retry_control';
import type { TaskScreenProps } from './screen';
import { ServerFormScreen } from './server_form_screen';

const { search_input, search } = events.tasks;
const startSearch = () => BUS.trigger(search.save);

/** The form in which tasks are searched. */
export function TaskSearchView({ tasks, masterStore }: TaskScreenProps) {
  const form = tasks.digest.searchActionable;
  // Without a model, or while the form is loading, `save` stays undefined, so no search can be
  // started from here.
  const isReady = Boolean(form?.validations?.model) && !form?.loading;
  useEffect(() => BUS.trigger(search_input), []);
  return (
    <ServerFormScreen
      title="Search"
      form={form}
      eventRoot={search}
      masterStore={masterStore}
      save={isReady ? startSearch : undefined}
      saveIcon={Search}
      notOpened={
        <RetryControl
          message="Unable to fetch the search screen. Please retry after sometime"
          event={search_input}
        />
      }
    />
  );
}
