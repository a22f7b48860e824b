import type { FunctionComponent, VNode } from 'preact';
import { useEffect, useState } from 'preact/hooks';
import { Loader } from './loader';
import { RetryNote } from './retry_note';

type LaterView<Props> = FunctionComponent<Props> & {
  /** Fetches the view ahead of its first showing. */
  readonly prepare: () => Promise<void>;
};

const views: LaterView<never>[] = [];

const NOT_LOADED = 'Could not load this part of the page. Check the network and try again.';

/**
 * A view that its page can do without at first, such as what only a tap opens. Its code is loaded when it is first
 * shown, if not before.
 */
export function loadedLater<Props extends object>(
  load: () => Promise<FunctionComponent<Props>>,
  waiting: VNode | null = <Loader />,
): LaterView<Props> {
  let View: FunctionComponent<Props> | undefined;
  const prepare = async () => {
    View ??= await load();
  };
  const Later = (props: Props) => {
    const [, redraw] = useState({});
    const [failed, setFailed] = useState(false);
    useEffect(() => {
      if (!View && !failed)
        prepare().then(
          () => redraw({}),
          () => setFailed(true),
        );
    }, [failed]);
    if (View) return <View {...props} />;
    return failed ? <RetryNote message={NOT_LOADED} retry={() => setFailed(false)} /> : waiting;
  };
  const view = Object.assign(Later, { prepare });
  views.push(view);
  return view;
}

/** Fetches those that belong to the pages loaded so far. */
export const loadLaterViews = (): Promise<unknown> =>
  Promise.allSettled(views.map(({ prepare }) => prepare()));
