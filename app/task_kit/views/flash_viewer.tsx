import { useEffect, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { classes } from '../../lib/views/classes';
import './task_kit.css';

/** Milliseconds: a message stays for three seconds, the end of which it fades. */
const SHOWN = 2700;
const FADING = 300;

/** Shows what has just been done over whichever page is there, and has it dropped after a while. */
export function FlashViewer({ flashMessage }: { flashMessage: string }) {
  const [fading, setFading] = useState(false);
  useEffect(() => {
    setFading(false);
    const fade = setTimeout(() => setFading(true), SHOWN);
    const hide = setTimeout(() => BUS.trigger(events.flash.hide), SHOWN + FADING);
    return () => {
      clearTimeout(fade);
      clearTimeout(hide);
    };
  }, [flashMessage]);
  return (
    <p class={classes('snack flash', fading && 'fading')} role="status">
      {flashMessage}
    </p>
  );
}
