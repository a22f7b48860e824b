import type { ComponentChildren } from 'preact';
import { useEffect, useRef } from 'preact/hooks';
import { classes } from './classes';
import './slideable.css';

interface Props {
  visible: boolean;
  children: ComponentChildren;
}

/** A panel, as a rule of filters, that slides open and shut. It is shut when it is first drawn. */
export function Slideable({ visible, children }: Props) {
  const drawn = useRef(false);
  useEffect(() => {
    drawn.current = true;
  }, []);
  return (
    <div class={classes('slideable', visible && drawn.current && 'open')}>
      <div>{children}</div>
    </div>
  );
}
