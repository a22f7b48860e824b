/*
 * Picks what to show from two flags. While loading, the frame is already there but hidden, because
 * its page has to run before it can greet. Once the pipe stands, the same frame becomes visible.
 * With neither flag, a retry control takes its place.
 */
import { webAddress } from '../../lib/safe_link';
import { classes } from '../../lib/views/classes';
import type { FrameState } from '../models/iframe_helper';
import { LoadingView } from './loading_view';
import { RetryControl } from './retry_control';
import './iframe_view.css';

type Props = Pick<FrameState, 'loading' | 'pipeEstablished' | 'establishPipeEvent' | 'urlToLoad'>;

/** Shows the page with which a model with `IFrameHelper` talks, as soon as it has greeted. */
export const IFrameView = ({ loading, pipeEstablished, establishPipeEvent, urlToLoad }: Props) => (
  <>
    {loading && <LoadingView />}
    {loading || pipeEstablished ? (
      <iframe
        name="auth-flow"
        title="Connected page"
        class={classes('page-frame', loading && 'hidden')}
        src={webAddress(urlToLoad)}
      />
    ) : (
      <RetryControl event={establishPipeEvent} />
    )}
  </>
);
