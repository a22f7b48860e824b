import type { ComponentChildren } from 'preact';
import { useEffect, useState } from 'preact/hooks';
import { Loader } from '../../lib/views/loader';
import { isMapServiceReady, loadMapService } from './map_service';
import './maps.css';

interface Props {
  /** What the screen shows of its customers when no map can be drawn. */
  withoutMap: ComponentChildren;
  loading?: boolean;
  /** Nothing can be tapped while it is saved. */
  saving?: boolean;
  /** Drawn once there is a map service. */
  children: ComponentChildren;
}

/** The part of a screen below its bar: a map that fills it, or what stands in its place. */
export function MapPage({ withoutMap, loading = false, saving = false, children }: Props) {
  const [service, setService] = useState<'loading' | 'ready' | 'missing'>(() =>
    isMapServiceReady() ? 'ready' : 'loading',
  );
  useEffect(() => {
    loadMapService().then((isReady) => setService(isReady ? 'ready' : 'missing'));
  }, []);
  return (
    <>
      <main class="page">
        {service === 'ready' && children}
        {service === 'missing' && withoutMap}
      </main>
      {(loading || service === 'loading') && <Loader saving={saving} />}
    </>
  );
}
