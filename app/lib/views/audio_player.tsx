import { type RouteOptions, router } from '../../routes';
import { webAddress } from '../safe_link';
import { Dialog } from './dialog';
import './audio_player.css';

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
      <iframe
        class="recording"
        src={address}
        title={title}
        allow="autoplay"
        sandbox={isOwn(address) ? 'allow-same-origin' : 'allow-same-origin allow-scripts'}
        onLoad={({ currentTarget }) => start(currentTarget)}
      />
    </Dialog>
  );
}

/**
 * What plays a recording can be any page. It must not lead the whole app elsewhere, and where it comes from the app's
 * own address, its scripts could read the session.
 */
const isOwn = (address: string): boolean => new URL(address, location.href).origin === location.origin;

/** Without scripts no sound starts by itself. Pages from elsewhere are closed to the app, and have theirs. */
function start(frame: HTMLIFrameElement): void {
  const sound = frame.contentDocument?.querySelector<HTMLMediaElement>('audio, video');
  // A browser that wants a tap first shows its own button.
  sound?.play().catch(() => {});
}
