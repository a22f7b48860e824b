/** What the app uses of the embedded player. */
interface PlayerSettings {
  videoId: string;
  width: number | string;
  height: number | string;
  playerVars: Record<string, number>;
  events: { onReady: () => void; onStateChange: (change: { data: number }) => void };
}

interface YouTube {
  Player: new (place: HTMLElement, settings: PlayerSettings) => { destroy(): void };
}

declare global {
  interface Window {
    YT?: Partial<YouTube>;
    onYouTubeIframeAPIReady?: () => void;
  }
}

let loading: Promise<YouTube> | undefined;

const isThere = (youTube: Window['YT']): youTube is YouTube => Boolean(youTube?.Player);

/** The embedded player's script, fetched when the first video is shown, and again after it failed to load. */
export function loadYouTube(): Promise<YouTube> {
  if (isThere(window.YT)) return Promise.resolve(window.YT);
  loading ??= new Promise<YouTube>((resolve, reject) => {
    window.onYouTubeIframeAPIReady = () => resolve(window.YT as YouTube);
    const script = document.createElement('script');
    script.src = 'https://www.youtube.com/iframe_api';
    script.onerror = () => {
      script.remove();
      loading = undefined;
      reject(new Error('The video player could not be loaded'));
    };
    document.head.append(script);
  });
  return loading;
}
