import { ArrowLeft } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { router } from '../../routes';
import { closeTopmost } from '../back_button';
import { BarIcon } from './bar_icon';
import './bar.css';

interface Props {
  /** The button at the left: back, or the side menu. */
  start?: ComponentChildren;
  /** The title, or what stands in its place, and the buttons after it. */
  children: ComponentChildren;
}

/**
 * The fixed bar across the top of a screen. A text box of the page is left as soon as a finger touches the bar:
 * it reports its text only then, and a save button that waits for that text is ready when the finger lifts.
 */
export const Bar = ({ start, children }: Props) => (
  <header class="bar" onPointerDown={({ currentTarget }) => leaveTextBoxOutside(currentTarget)}>
    {start}
    <div class="bar-content">{children}</div>
  </header>
);

function leaveTextBoxOutside(bar: HTMLElement): void {
  const focused = document.activeElement;
  if (focused instanceof HTMLElement && !bar.contains(focused)) focused.blur();
}

interface TitleProps {
  /** A second way to what one of the buttons beside the title does. */
  onClick?: () => void;
  children?: ComponentChildren;
}

/** A heading without a text would only confuse those who listen. */
const UNNAMED = { 'aria-hidden': true };

export const BarTitle = ({ onClick, children }: TitleProps) => (
  // biome-ignore lint/a11y/useKeyWithClickEvents: the button beside it does the same
  <h1 class="bar-title" {...(!children && UNNAMED)} onClick={onClick}>
    {children}
  </h1>
);

/** Closes what is open on this screen, as the phone's back button does, or goes back to the one before. */
export const BackIcon = ({ onClick = () => router.back() }: { onClick?: () => void }) => (
  <BarIcon label="Back" icon={ArrowLeft} onClick={() => closeTopmost() || onClick()} />
);
