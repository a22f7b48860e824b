type Player = NonNullable<NonNullable<Window['YT']>['Player']>;

const PLAYING = 1;
const ENDED = 0;

/** Stands in for the video platform, which has none of the demo's videos: each shows the demo server's own film. */
export function playVideoPlatform(): void {
  window.YT = { Player: DemoPlayer };
}

const DemoPlayer: Player = class {
  private readonly film = document.createElement('video');

  constructor(place: HTMLElement, { width, height, events }: ConstructorParameters<Player>[1]) {
    const tell = (data: number) => () => events.onStateChange({ data });
    Object.assign(this.film, { src: '/demo/clips/training.mp4', controls: true, playsInline: true });
    Object.assign(this.film.style, { width: sizeOf(width), height: sizeOf(height) });
    this.film.addEventListener('playing', tell(PLAYING));
    this.film.addEventListener('ended', tell(ENDED));
    this.film.addEventListener('loadeddata', events.onReady);
    place.replaceWith(this.film);
  }

  destroy(): void {
    this.film.remove();
  }
};

const sizeOf = (size: number | string): string => (typeof size === 'number' ? `${size}px` : size);
