import { Play } from 'lucide-preact';
import type { ComponentChild, ComponentChildren } from 'preact';
import { useCallback, useState } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { openInBrowser } from '../../../platform/browser';
import { device } from '../../../platform/device';
import { type RouteOptions, router } from '../../../routes';
import { webAddress } from '../../safe_link';
import { AudioPlayer } from '../../views/audio_player';
import type { DetailValue } from '../detail_groups';

/** Plays the recording whose address is the element's value. */
export type Playback = (clip: DetailValue) => void;

const PLAYBACK = 'playback';

/** What plays the recordings of a page, and the player to draw on it. An iPhone's browser plays them better. */
export function usePlayer(routingOpts: Pick<RouteOptions, 'subAction'>): {
  play: Playback;
  player: ComponentChild;
} {
  const [clip, setClip] = useState<DetailValue>();
  const play = useCallback((tapped: DetailValue) => {
    if (device()?.platform === 'iOS') return openInBrowser(String(tapped.value));
    setClip(tapped);
    showPlayer();
  }, []);
  const player = (
    <AudioPlayer clip={clip && String(clip.value)} label={clip?.label ?? ''} routingOpts={routingOpts} />
  );
  return { play, player };
}

/** The player has a route of its own, so that going back closes it. */
function showPlayer(): void {
  const route = router.getRoute();
  if (route.at(-1) !== PLAYBACK) route.push(PLAYBACK);
  BUS.trigger(events.ui.route, `/${route.join('/')}`);
}

interface LinkProps {
  clip: DetailValue;
  play: Playback;
  children: ComponentChildren;
}

/** Leads to a recording. Where the server gave no address for it, only the text is left. */
export function RecordingLink({ clip, play, children }: LinkProps) {
  const address = webAddress(String(clip.value ?? ''));
  if (!address) return <>{children}</>;
  const playHere = (event: Event) => {
    event.preventDefault();
    play(clip);
  };
  return (
    <a class="more" href={address} onClick={playHere}>
      <Play />
      {children}
    </a>
  );
}
