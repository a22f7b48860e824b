/// <reference types="google.maps" />
import { importLibrary, setOptions } from '@googlemaps/js-api-loader';
import { settings } from '../../settings';

/** Whether maps can be drawn right now. */
export const isMapServiceReady = (): boolean => Boolean(window.google?.maps?.Map);

/** Loads the script that draws maps, unless the page has it already. The answer is whether it is there. */
export async function loadMapService(): Promise<boolean> {
  if (isMapServiceReady()) return true;
  if (!window.google?.maps?.importLibrary) {
    if (!settings.googleMapsKey) return false;
    setOptions({ key: settings.googleMapsKey });
  }
  try {
    await Promise.all([importLibrary('maps'), importLibrary('marker'), importLibrary('routes')]);
    return isMapServiceReady();
  } catch (error) {
    console.warn('The map service did not load', error);
    return false;
  }
}
