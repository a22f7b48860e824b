import { createPortal } from 'preact/compat';
import { useLayoutEffect, useState } from 'preact/hooks';
import { Loader } from '../../lib/views/loader';
import { topmost } from '../../lib/views/topmost';

/** Shows that a cloud call is being prepared, wherever the user goes on to meanwhile. */
export function ComingCall() {
  const [place, setPlace] = useState<Element>();
  useLayoutEffect(() => setPlace(topmost()));
  return place ? createPortal(<Loader />, place) : null;
}
