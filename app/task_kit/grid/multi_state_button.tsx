import type { LucideIcon } from 'lucide-preact';
import { BarIcon } from '../../lib/views/bar_icon';

interface Props {
  label: string;
  /** One of them is active. */
  buttonStates: readonly { readonly icon: LucideIcon; readonly active: boolean }[];
  /** Gets the place of the state that a tap leads to. The owner then makes it the active one. */
  clicked: (place: number) => void;
}

/** A button that leads from state to state, and from the last one to the first. */
export function MultiStateButton({ label, buttonStates, clicked }: Props) {
  const place = buttonStates.findIndex(({ active }) => active);
  const state = buttonStates[place];
  return (
    state && (
      <BarIcon
        label={label}
        icon={state.icon}
        class="grid-icon"
        onClick={() => clicked((place + 1) % buttonStates.length)}
      />
    )
  );
}
