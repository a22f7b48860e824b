/// <reference types="google.maps" />
import { importLibrary, setOptions } from '@googlemaps/js-api-loader';
import { settings } from '../../settings';

/** Milliseconds after which nobody waits for a map any longer. */
const PATIENCE = 15_000;

/** The script arrives in parts. Until the last one is there, no map can be drawn. */
let arriving: Promise<boolean> | null = null;

/** Whether maps can be drawn right now. */
export const isMapServiceReady = (): boolean => !arriving && Boolean(window.google?.maps?.Map);

/**
 * Loads the script that draws maps, unless the page has it already. The answer is whether it is there. One that stalls
 * may arrive for a later screen.
 */
export async function loadMapService(): Promise<boolean> {
  if (isMapServiceReady()) return true;
  arriving ??= loadScript().finally(() => {
    arriving = null;
  });
  const stalled = new Promise<false>((giveUp) => setTimeout(giveUp, PATIENCE, false));
  return Promise.race([arriving, stalled]);
}

async function loadScript(): Promise<boolean> {
  if (!window.google?.maps?.importLibrary) {
    if (!settings.googleMapsKey) return false;
    setOptions({ key: settings.googleMapsKey });
  }
  try {
    await Promise.all([importLibrary('maps'), importLibrary('marker'), importLibrary('routes')]);
    return Boolean(window.google?.maps?.Map);
  } catch (error) {
    console.warn('The map service did not load', error);
    return false;
  }
}
