import { useEffect, useRef, useState } from 'preact/hooks';
import { classes } from '../../views/classes';
import type { WidgetProps } from '../types';
import { MeasuredField } from './measured_field';
import './timer.css';

const TICK = 100;

/** A field that is measured with a stopwatch. */
export const Timer = ({ element, dataChangeHandler }: WidgetProps) => (
  <MeasuredField element={element}>
    <CustomizedTimer delay={TICK} report={(value) => dataChangeHandler(element.object.id, value)} />
  </MeasuredField>
);

interface Props {
  /** Milliseconds from tick to tick. */
  delay: number;
  /** Hears of each run that ends: when it was started, when it was stopped, and the time counted in all. */
  report: (run: string | null) => void;
}

/** A stopwatch. It starts at zero each time it is shown, and ends when it goes. */
function CustomizedTimer({ delay, report }: Props) {
  const [display, setDisplay] = useState('00:00:00.0');
  const [isRunning, setRunning] = useState(false);
  const watch = useRef({ started: 0, lastTick: 0, counted: 0 }).current;
  const ticking = useRef<ReturnType<typeof setInterval>>(undefined);
  const halt = () => {
    clearInterval(ticking.current);
    ticking.current = undefined;
  };
  useEffect(() => halt, []);

  const tick = () => {
    const now = Date.now();
    watch.counted += now - watch.lastTick;
    watch.lastTick = now;
    setDisplay(SecondsTohhmmss(watch.counted / 1000));
  };
  const start = () => {
    watch.started = Date.now();
    if (ticking.current) return;
    watch.lastTick = watch.started;
    ticking.current = setInterval(tick, delay);
    setRunning(true);
  };
  const stop = () => {
    if (!ticking.current) return;
    halt();
    setRunning(false);
    report([watch.started, Date.now(), watch.counted].join());
  };
  const reset = () => {
    watch.counted = 0;
    setDisplay(SecondsTohhmmss(0));
    report(null);
  };
  return (
    <div class="stopwatch">
      <span class="stopwatch-time" role="timer">
        {display}
      </span>
      <button type="button" class={classes('button', isRunning && 'quiet')} onClick={start}>
        START
      </button>
      <button type="button" class={classes('button', !isRunning && 'quiet')} onClick={stop}>
        STOP
      </button>
      <button type="button" class="button plain stopwatch-reset" onClick={reset}>
        RESET
      </button>
    </div>
  );
}

/** "01:02:05.25" for 3725.25 seconds. */
export function SecondsTohhmmss(totalSeconds: number): string {
  // Rounded before it is split up, so that no part ever shows 60.
  const hundredths = Math.round(totalSeconds * 100);
  const parts = [
    Math.floor(hundredths / 360_000),
    Math.floor(hundredths / 6000) % 60,
    (hundredths % 6000) / 100,
  ];
  return parts.map((part) => (part < 10 ? `0${part}` : part)).join(':');
}
