/**
 * A small stand-in for the map service, to be added to a page before the app starts. It draws markers as buttons
 * with their titles. A drag is an event "dragged" of such a button, with the place as its detail.
 */
export function installMapService(): void {
  type Listener = (event: object) => void;
  interface Place {
    lat: number;
    lng: number;
  }
  // The Maps API hands out places whose `lat` and `lng` are methods, so plain numbers are wrapped
  // before listeners get them.
  const latLng = (place: Place) => ({ lat: () => place.lat, lng: () => place.lng });

  // What maps and markers share: listeners kept by event name and called in the order they were
  // added. An event without listeners is passed over.
  class Listening {
    readonly listeners: Record<string, Listener[]> = {};
    addListener(name: string, listener: Listener) {
      this.listeners[name] ??= [];
      this.listeners[name].push(listener);
      return { remove: () => {} };
    }
    tell(name: string, event: object = {}) {
      for (const listener of this.listeners[name] ?? []) listener(event);
    }
  }

  class Board extends Listening {
    centre: Place;
    readonly zoom: number;
    readonly block: HTMLElement;
    /**
     * Kept up by `Marker.setMap`, so that `setCenter` can draw each marker again when the map
     * moves.
     */
    readonly marks = new Set<Marker>();
    constructor(block: HTMLElement, options: { center: Place; zoom: number }) {
      super();
      this.block = block;
      this.centre = options.center;
      this.zoom = options.zoom;
      block.style.background = '#e3ead9';
      block.addEventListener('click', ({ target, offsetX, offsetY }) => {
        // A click on a marker bubbles up to the block too. It is no click on the map, and its
        // offsets would count from the button's corner.
        if (target === block) this.tell('click', { latLng: latLng(this.placeAt(offsetX, offsetY)) });
      });
      this.setCenter(this.centre);
    }
    setCenter(centre: Place) {
      this.centre = centre;
      // Leaves the centre in the page as `data-centre`, where it can be read from outside.
      this.block.dataset.centre = `${centre.lat}, ${centre.lng}`;
      for (const mark of this.marks) mark.draw();
    }
    getProjection = () => ({});
    getZoom = () => this.zoom;
    get pixelsPerDegree() {
      // The whole round of 360 degrees is 256 pixels wide at zoom 0 and doubles with each step: at
      // zoom 10 it is 262144 pixels, about 728 for a degree. Latitude uses the same scale, without
      // the map projection's stretching.
      return (256 * 2 ** this.zoom) / 360;
    }
    /**
     * In a block 360 wide at zoom 10, a place 0.1 degrees east of the centre lies at 180 + 72.8 =
     * 252.8 from the left. Latitude is subtracted, as it grows upwards while `top` grows
     * downwards.
     */
    pointOf({ lat, lng }: Place) {
      const { clientWidth, clientHeight } = this.block;
      return {
        left: clientWidth / 2 + (lng - this.centre.lng) * this.pixelsPerDegree,
        top: clientHeight / 2 - (lat - this.centre.lat) * this.pixelsPerDegree,
      };
    }
    /**
     * The inverse of `pointOf`; a change to one has to be made in the other, or clicks report
     * places other than those where markers are drawn.
     */
    placeAt(left: number, top: number): Place {
      const { clientWidth, clientHeight } = this.block;
      return {
        lat: this.centre.lat - (top - clientHeight / 2) / this.pixelsPerDegree,
        lng: this.centre.lng + (left - clientWidth / 2) / this.pixelsPerDegree,
      };
    }
  }

  class Marker extends Listening {
    readonly button = document.createElement('button');
    map: Board | null = null;
    readonly place: Place;
    constructor(options: {
      map?: Board;
      position: Place | ReturnType<typeof latLng>;
      title?: string;
      icon?: string | { url: string };
    }) {
      super();
      const { position, title = '', icon, map = null } = options;
      // A position may come as plain numbers or with methods, and is kept as numbers.
      this.place = {
        lat: typeof position.lat === 'function' ? position.lat() : position.lat,
        lng: typeof position.lng === 'function' ? position.lng() : position.lng,
      };
      this.button.ariaLabel = title;
      // The shift puts the middle of the button's lower edge on the place, like the tip of a pin.
      this.button.style.cssText = 'position: absolute; transform: translate(-50%, -100%)';
      const picture = typeof icon === 'object' ? icon.url : icon;
      if (picture) this.button.append(Object.assign(new Image(), { src: picture }));
      else this.button.textContent = '📍';
      this.button.addEventListener('click', () => this.tell('click'));
      this.button.addEventListener('dragged', (event) => {
        // The event's detail is a plain place with numbers. Listeners hear it as `dragend`, in the
        // form the Maps API uses.
        if (event instanceof CustomEvent) this.tell('dragend', { latLng: latLng(event.detail) });
      });
      this.setMap(map);
    }
    /**
     * Leaves the old map before joining the new one, so a marker is on one map at most. With null
     * it is only taken off, and `draw` then does nothing.
     */
    setMap(map: Board | null) {
      this.map?.marks.delete(this);
      this.button.remove();
      this.map = map;
      map?.marks.add(this);
      map?.block.append(this.button);
      this.draw();
    }
    getPosition = () => latLng(this.place);
    getVisible = () => true;
    draw() {
      const point = this.map?.pointOf(this.place);
      if (point) Object.assign(this.button.style, { left: `${point.left}px`, top: `${point.top}px` });
    }
  }

  class InfoWindow {
    readonly block = document.createElement('div');
    constructor({ content }: { content: HTMLElement }) {
      this.block.style.cssText = 'position: absolute; background: white; padding: 8px; z-index: 9';
      this.block.append(content);
    }
    open(map: Board, marker: Marker) {
      // Takes the place the marker's button has at this moment, so the marker must have been drawn
      // on a map before.
      Object.assign(this.block.style, { left: marker.button.style.left, top: marker.button.style.top });
      map.block.append(this.block);
    }
    close() {
      this.block.remove();
    }
  }

  /** What is put over a map takes these over by copying them. */
  interface Overlay {
    board: Board | null;
    onAdd(): void;
    onRemove(): void;
  }
  function OverlayView() {}
  // Methods set on a plain prototype object are enumerable, unlike those of a class, so a loop
  // over the prototype can copy them.
  OverlayView.prototype = {
    setMap(this: Overlay, map: Board | null) {
      // Set before `onAdd`, so that `getMap` already answers there.
      this.board = map;
      if (map) this.onAdd();
      else this.onRemove();
    },
    getMap(this: Overlay) {
      return this.board;
    },
    getProjection: () => ({}),
  };

  class DirectionsService {
    route(
      { origin, destination }: { origin: Place; destination: Place },
      callback: (route: object, status: string) => void,
    ) {
      // Answers only after `route` has returned, as a real service would. The route is just the
      // two ends, which `DirectionsRenderer` writes out as text.
      setTimeout(callback, 0, { from: origin, to: destination }, 'OK');
    }
  }

  class DirectionsRenderer {
    readonly line = document.createElement('p');
    constructor({ map, directions }: { map: Board; directions: { from: Place; to: Place } }) {
      const { from, to } = directions;
      this.line.textContent = `Route from ${from.lat}, ${from.lng} to ${to.lat}, ${to.lng}`;
      map.block.append(this.line);
    }
    setMap() {
      this.line.remove();
    }
  }

  class LatLng {
    readonly lat: () => number;
    readonly lng: () => number;
    constructor({ lat, lng }: Place) {
      this.lat = () => lat;
      this.lng = () => lng;
    }
  }

  const maps = {
    Map: Board,
    Marker,
    InfoWindow,
    OverlayView,
    DirectionsService,
    DirectionsRenderer,
    LatLng,
    Point: class {},
    event: { trigger: () => {}, removeListener: () => {} },
  };
  Object.assign(window, { google: { maps } });
}
