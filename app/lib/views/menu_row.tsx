import { EllipsisVertical } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { classes } from './classes';
import { useOpenMenu } from './open_menu';
import './popup_menu.css';

interface Props {
  /** Whose row it is. */
  name: string;
  /** What stands before the text, for instance a `DateBlock`. */
  start?: ComponentChildren;
  /** What can be done, as `MenuItem`s. Without any the row has no menu. */
  menu?: ComponentChildren;
  class?: string;
  /** The lines of text. */
  children: ComponentChildren;
}

/** A row of a list whose menu opens by a tap anywhere on it. A tap on an entry does its work and closes the menu. */
export function MenuRow({ name, start, menu, class: style, children }: Props) {
  const { open, toggle, list, focusBack } = useOpenMenu();
  if (!menu) {
    return (
      <li class={classes('row', style)}>
        {start}
        <div class="row-text">{children}</div>
      </li>
    );
  }
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: taps on the buttons in it, and the keys that press them, arrive here
    <li class={classes('row', style)} onClick={toggle}>
      {start}
      <button type="button" class="row-text">
        {children}
      </button>
      <button type="button" class="row-act dots" aria-label={`Actions for ${name}`} aria-expanded={open}>
        <EllipsisVertical />
      </button>
      <ul class={classes('menu', open && 'open')} ref={list} onClickCapture={focusBack}>
        {open && menu}
      </ul>
    </li>
  );
}
