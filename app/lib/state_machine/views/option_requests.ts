import { useEffect, useRef } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { handleCollations, searchDebounceInterval } from '../../app_defaults';
import type { WidgetProps } from '../types';
import { fieldInSection, isSame, isUnset } from './lib';

/** Milliseconds without a further letter after which what is typed counts as a search. */
const TYPING_PAUSE = 200;

/** All async selects share one wait: of those that ask shortly after one another, only the last is served. */
let waiting: ReturnType<typeof setTimeout> | undefined;

/** What an async select asks the server for, through the feature that owns its form. */
export function useOptionRequests(props: WidgetProps) {
  // Requests that waited read the form as it is when they go out.
  const latest = useRef(props);
  latest.current = props;
  const timers = useRef<{ typing?: ReturnType<typeof setTimeout>; search?: ReturnType<typeof setTimeout> }>(
    {},
  );

  function ask(fieldId: string, query: Record<string, unknown>): void {
    const { asyncParams } = latest.current.eventRoot;
    if (asyncParams) BUS.trigger(asyncParams, fieldId, query);
  }

  /** Loads the options at once. */
  function load(query: Record<string, unknown> = {}): void {
    const { element, allElements } = latest.current;
    const { id, query_fields: names = [] } = element.object;
    const others = names.map((name) => [
      name,
      fieldInSection(name, element, allElements)?.element.value ?? null,
    ]);
    ask(id, { ...query, ...Object.fromEntries(others) });
  }

  function loadSoon(query: Record<string, unknown>): void {
    clearTimeout(waiting);
    waiting = setTimeout(() => load(query), searchDebounceInterval);
    timers.current.search = waiting;
  }

  /** Searches what is typed, once the typing pauses. */
  function search(text: string): void {
    clearTimeout(timers.current.typing);
    timers.current.typing = setTimeout(() => {
      const { object, element: state } = latest.current.element;
      if (text && !isSame(text, state.value)) loadSoon({ [object.id]: handleCollations(text) });
    }, TYPING_PAUSE);
  }

  /** Has the select that depends on this one load the options that go with the choice. */
  function reloadFollower(choice: unknown): void {
    const { id, async_load: follower, options } = latest.current.element.object;
    if (follower && options === 'single') ask(follower, { [id]: choice });
  }

  useEffect(() => {
    const { object, element: state } = latest.current.element;
    if (!isUnset(state.value) && object.options !== 'multi') {
      loadSoon({ [object.id]: state.value });
      reloadFollower(state.value);
    }
    return () => {
      clearTimeout(timers.current.typing);
      clearTimeout(timers.current.search);
    };
  }, []);

  return { load, search, reloadFollower };
}
