import { Funnel, type LucideIcon } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useFilterPanel } from './filter_panel';
import { FloatingButton } from './floating_button';
import { Slideable } from './slideable';

interface Props {
  isSet: boolean;
  /** What is set leaves nothing out: the button stays as pale as without a filter. */
  showsAll?: boolean;
  icon?: LucideIcon;
  /** What is chosen, as short as it gets. The button then shows it in place of its icon. */
  word?: string;
  /** The same where the icon stays: its full name, and the letter that the button bears. */
  choice?: string;
  mark?: string;
  /** Draws the choices; it is handed the way to close them. They start anew each time they open. */
  children: (close: () => void) => ComponentChildren;
}

/**
 * The filter of a list or dashboard: the floating button, and the panel that it opens above the first row, where the
 * keyboard then goes on. It stands before the rows, in the block that scrolls.
 */
export function Filter(props: Props) {
  const { isSet, showsAll = !isSet, icon = Funnel, word, choice = word, mark = '!', children } = props;
  const { isOpen, openings, close, panel, button } = useFilterPanel();
  return (
    <>
      <div class="filter-panel" {...panel}>
        <Slideable visible={isOpen}>
          <div key={openings}>{children(close)}</div>
        </Slideable>
      </div>
      <FloatingButton
        label={isSet ? `Filter, ${choice || 'a filter'} is set` : 'Filter'}
        icon={icon}
        word={word}
        mark={isSet && !word && mark}
        idle={showsAll}
        {...button}
      />
    </>
  );
}
