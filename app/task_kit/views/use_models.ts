import { useLayoutEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { channelOf } from '../change_channel';

/**
 * The newest states that models with `Multiplexer` have sent on their own channels since the view was first drawn.
 * Until a model sends one, its entry is missing; an effect of the view can have it do so.
 *
 *     const { tasks } = useModels<{ tasks: TaskState }>(['tasks']);
 *     useEffect(() => BUS.trigger(events.tasks.initNew), []);
 */
export function useModels<States extends object>(
  withModels: readonly (keyof States & string)[],
  /** Refuses a state, which leaves the one before in place. */
  shouldModelChangePropogate: (state: States[keyof States]) => boolean = () => true,
): Partial<States> {
  const [states, setStates] = useState<Partial<States>>({});
  const accepts = useRef(shouldModelChangePropogate);
  accepts.current = shouldModelChangePropogate;

  // Before any other effect of the view, whose events may have the models send their states at once.
  useLayoutEffect(() => {
    const subscriptions = withModels.map((key) => {
      const channel = channelOf<States[keyof States]>(key);
      const take = (state: States[keyof States]) => {
        if (accepts.current(state)) setStates((others) => ({ ...others, [key]: state }));
      };
      BUS.bind(channel, take);
      return () => BUS.unbind(channel, take);
    });
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, [withModels.join()]);

  return states;
}
