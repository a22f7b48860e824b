import { useEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { handleCollations, searchDebounceInterval } from '../../app_defaults';
import type { WidgetProps } from '../types';
import { fieldInSection, isSame, isUnset } from './lib';

/** Milliseconds without a further letter after which what is typed counts as a search. */
const TYPING_PAUSE = 200;

/** All searches share one wait: of those that follow shortly after one another, only the last is served. */
let giveUpWaiting = () => {};

/** Gives the way to give up the wait. Once the wait is over, that does nothing. */
function waitToAsk(ask: () => void, giveUp: () => void): () => void {
  let isOver = false;
  const endWith = (next: () => void) => () => {
    if (isOver) return;
    isOver = true;
    clearTimeout(timer);
    next();
  };
  giveUpWaiting();
  const timer = setTimeout(endWith(ask), searchDebounceInterval);
  giveUpWaiting = endWith(giveUp);
  return giveUpWaiting;
}

/** What an async select asks the server for, through the feature that owns its form. */
export function useOptionRequests(props: WidgetProps) {
  // Requests that waited read the form as it is when they go out.
  const latest = useRef(props);
  latest.current = props;
  const typing = useRef<ReturnType<typeof setTimeout>>(undefined);
  const giveUp = useRef<() => void>(undefined);
  /** The options in sight belong to an older text. */
  const [isOutdated, setOutdated] = useState(false);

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
    const end = () => setOutdated(false);
    giveUp.current = waitToAsk(() => {
      load(query);
      end();
    }, end);
  }

  /** Searches what is typed, once the typing pauses. */
  function search(text: string): void {
    clearTimeout(typing.current);
    giveUp.current?.();
    setOutdated(true);
    typing.current = setTimeout(() => {
      const { object, element: state } = latest.current.element;
      if (text && !isSame(text, state.value)) loadSoon({ [object.id]: handleCollations(text) });
      else setOutdated(false);
    }, TYPING_PAUSE);
  }

  /** Has the select that depends on this one load the options that go with the choice. */
  function reloadFollower(choice: unknown): void {
    const { id, async_load: follower, options } = latest.current.element.object;
    if (follower && options === 'single') ask(follower, { [id]: choice });
  }

  useEffect(() => {
    const { object, element: state } = latest.current.element;
    const hasChoice = !isUnset(state.value) && object.options !== 'multi';
    // Each select of the form needs the name of its start value.
    const naming = hasChoice
      ? setTimeout(() => load({ [object.id]: state.value }), searchDebounceInterval)
      : undefined;
    if (hasChoice) reloadFollower(state.value);
    return () => {
      clearTimeout(naming);
      clearTimeout(typing.current);
      giveUp.current?.();
    };
  }, []);

  return { load, search, reloadFollower, isOutdated };
}
