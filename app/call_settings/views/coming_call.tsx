import { Phone } from 'lucide-preact';
import { createPortal } from 'preact/compat';
import { useLayoutEffect, useState } from 'preact/hooks';
import { Spinner } from '../../lib/views/loader';
import { useSpokenWait } from '../../lib/views/spoken_wait';
import { topmost } from '../../lib/views/topmost';
import './coming_call.css';

/** Shows that a cloud call is being prepared, over whatever the user goes on to meanwhile. */
export function ComingCall() {
  const [place, setPlace] = useState<Element>();
  useLayoutEffect(() => setPlace(topmost()));
  useSpokenWait('Calling');
  const shown = (
    <div class="loader coming-call" role="status" aria-label="Calling">
      <Spinner />
      <Phone />
    </div>
  );
  return place ? createPortal(shown, place) : null;
}
