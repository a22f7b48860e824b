import { type RouteOptions, router } from '../../routes';
import { webAddress } from '../safe_link';
import { Dialog } from './dialog';
import './views.css';

interface Props {
  /** Address of the recording. */
  clip?: string | null;
  label?: string;
  routingOpts: Pick<RouteOptions, 'subAction'>;
}

/** Plays a recording over the page while the route ends with "playback". Closing it goes back a step. */
export function AudioPlayer({ clip, label, routingOpts }: Props) {
  const address = webAddress(clip);
  if (!address || routingOpts.subAction !== 'playback') return null;
  const title = label || 'Audio Playback';
  return (
    <Dialog title={title} onClose={() => router.back()}>
      <iframe class="recording" src={address} title={title} allow="autoplay" />
    </Dialog>
  );
}
