import { type Answer, askPhone } from './answer';

export type Position = { lat: number; lng: number };

const positionService = () => navigator.geolocation;

/** Where the device is right now. Without a position service the answer's reason is `UNAVAILABLE`. */
export function currentPosition(): Promise<Answer<Position>> {
  return askPhone(positionService, (service, done, fail) =>
    service.getCurrentPosition(({ coords }) => done({ lat: coords.latitude, lng: coords.longitude }), fail, {
      enableHighAccuracy: true,
      maximumAge: 0,
      timeout: 10_000,
    }),
  );
}
