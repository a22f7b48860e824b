import { useEffect, useState } from 'preact/hooks';
import { BUS, type EventName } from '../../context/bus';
import { classes } from '../../lib/views/classes';
import './snack_bar.css';

/** Milliseconds. Sliding takes as long in the style sheet. */
const SHOWN = 3000;
const SLIDING = 300;

interface Props {
  message: string;
  /** Has the message dropped once it has been shown. */
  close: EventName<[visible: boolean, message: string]>;
}

/** Tells at the bottom of the screen how something has ended. Draw it for as long as its model has a message. */
export function SnackBar({ message, close }: Props) {
  const [leaving, setLeaving] = useState(false);
  useEffect(() => {
    const leave = setTimeout(() => setLeaving(true), SHOWN);
    const end = setTimeout(() => BUS.trigger(close, false, ''), SHOWN + SLIDING);
    return () => {
      clearTimeout(leave);
      clearTimeout(end);
    };
  }, [close]);
  return (
    <p class={classes('snack task-snack', leaving && 'leaving')} role="status">
      {message}
    </p>
  );
}
