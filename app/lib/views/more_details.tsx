import { type LucideIcon, X } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BarIcon } from './bar_icon';
import { Layer } from './layer';
import { Spinner } from './loader';
import { MenuItem, PopupMenu } from './popup_menu';
import './more_details.css';

const { abortService } = events.accountSummary;

export interface SheetAction {
  icon: LucideIcon;
  text: string;
  action: () => void;
  /** The user lacks the right to it. No other action moves into its place. */
  hidden?: boolean;
}

interface Props {
  title: string;
  /** The first one stands in the sheet's bar as an icon, the others in the menu beside it. */
  actions: readonly SheetAction[];
  closeHandler: () => void;
  /** While the customer's accounts load, a tap anywhere but on the spinner stops that, and so does going back. */
  loading?: boolean;
  children?: ComponentChildren;
}

/** The sheet at the bottom of the screen that shows one record and what can be done with it. */
export const MoreDetails = ({ title, actions, closeHandler, loading = false, children }: Props) => {
  useEffect(() => () => BUS.trigger(abortService), []);
  const [main, ...rest] = actions;
  const others = rest.filter(({ hidden }) => !hidden);
  return (
    <Layer label={title} onClose={closeHandler}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: Escape and the close icon do the same */}
      <div class="shade" onClick={closeHandler} />
      <section class="sheet">
        <div class="sheet-head">
          <h2 class="sheet-title">{title}</h2>
          <BarIcon label="Close" icon={X} onClick={closeHandler} />
          {main && !main.hidden && (
            <BarIcon class="main" label={main.text} icon={main.icon} onClick={main.action} />
          )}
          {others.length > 0 && (
            <PopupMenu id="more-options-popup">
              {others.map(({ icon, text, action }) => (
                <MenuItem key={text} icon={icon} onClick={action}>
                  {text}
                </MenuItem>
              ))}
            </PopupMenu>
          )}
        </div>
        {loading && (
          <div
            class="loader"
            role="status"
            aria-label="Loading"
            data-intercept-global-click="true"
            data-target-event={abortService}
          >
            <Spinner />
          </div>
        )}
        {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys scroll it */}
        <div class="sheet-body" tabIndex={0}>
          {children}
        </div>
      </section>
    </Layer>
  );
};
