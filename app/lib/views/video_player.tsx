import { useEffect, useRef, useState } from 'preact/hooks';
import { getVideoId } from '../video_link';
import { classes } from './classes';
import { EmptyState } from './empty_state';
import { Loader } from './loader';
import { RetryNote } from './retry_note';
import { loadYouTube } from './youtube';
import './video_player.css';

/** How far the user has watched. */
export type Watched = 'playing' | 'ended' | 'aborted';

interface Props {
  /** The video's id, or a link that holds it. */
  vid?: string;
  url?: string;
  /** Pixels, or a size relative to the container. */
  width?: number | string;
  height?: number | string;
  className?: string;
  stateChanged?: (state: Watched) => void;
}

/** Plays a video, and tells its owner how far it was watched. */
export function VideoPlayer({ vid, url = '', ...player }: Props) {
  const [attempt, setAttempt] = useState(0);
  const id = vid || getVideoId(url);
  if (!id) return <EmptyState>This video can't be played.</EmptyState>;
  return <Player key={attempt} id={id} retry={() => setAttempt(attempt + 1)} {...player} />;
}

type PlayerProps = Omit<Props, 'vid' | 'url'> & { id: string; retry: () => void };

function Player({ id, width, height, className, stateChanged, retry }: PlayerProps) {
  const [status, setStatus] = useState<'loading' | 'ready' | 'failed'>('loading');
  const container = useRef<HTMLDivElement>(null);
  const report = useRef(stateChanged);
  report.current = stateChanged;

  // The player is made once, whatever its properties do later.
  useEffect(() => {
    const place = document.createElement('div');
    place.id = id;
    container.current?.append(place);
    const across = typeof width === 'number' ? width : (container.current?.clientWidth ?? 0);
    const progress = watchProgress((state) => report.current?.(state));
    let player: { destroy(): void } | undefined;
    let gone = false;
    loadYouTube().then(
      ({ Player: EmbeddedPlayer }) => {
        if (gone) return;
        player = new EmbeddedPlayer(place, {
          videoId: id,
          width: width ?? across,
          height: height ?? (across * 9) / 16,
          playerVars: { rel: 0, showinfo: 0, modestbranding: 1 },
          events: { onReady: () => setStatus('ready'), onStateChange: ({ data }) => progress(data) },
        });
      },
      () => setStatus('failed'),
    );
    return () => {
      gone = true;
      progress(ABORTED);
      player?.destroy();
    };
  }, []);

  return (
    <div class={classes('video', className)} ref={container}>
      {status === 'loading' && <Loader />}
      {status === 'failed' && (
        <RetryNote message="The video could not be loaded. Check the network and try again." retry={retry} />
      )}
    </div>
  );
}

/** The player's own codes, and one for leaving it. Pausing and buffering don't count. */
const ABORTED = 6;
const STATES: Record<number, Watched> = { 0: 'ended', 1: 'playing', [ABORTED]: 'aborted' };
const NEXT: Record<Watched | 'unstarted', readonly Watched[]> = {
  unstarted: ['playing'],
  playing: ['ended', 'aborted'],
  ended: ['playing'],
  aborted: [],
};

/** Takes the player's codes and reports only what follows from the state before. */
export function watchProgress(report: (state: Watched) => void): (code: number) => void {
  let current: Watched | 'unstarted' = 'unstarted';
  return (code) => {
    const next = STATES[code];
    if (!next || !NEXT[current].includes(next)) return;
    current = next;
    report(next);
  };
}
