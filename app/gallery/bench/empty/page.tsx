import { render } from 'preact';
import { useState } from 'preact/hooks';

/** The least that can be drawn with the app's view library. */
const Empty = () => {
  const [taps, setTaps] = useState(0);
  return (
    <button type="button" onClick={() => setTaps(taps + 1)}>
      {taps}
    </button>
  );
};

render(<Empty />, document.body);
