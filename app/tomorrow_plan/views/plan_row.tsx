import { CalendarClock, Check, X } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { MenuRow } from '../../lib/views/menu_row';

const CANCELLED = { style: 'shut', label: 'Cancelled', icon: X };
/** How a slot or a reminder has ended, by its status. */
const OUTCOMES: Readonly<Record<string, typeof CANCELLED>> = {
  2: { style: 'approved', label: 'Completed', icon: Check },
  3: { style: 'pending', label: 'Rescheduled', icon: CalendarClock },
  5: CANCELLED,
  6: CANCELLED,
  7: CANCELLED,
};

interface Props {
  name: string;
  status: string;
  start?: ComponentChildren;
  /** What can be done for as long as it hasn't ended. */
  menu?: ComponentChildren;
  /** The lines under the name. */
  children: ComponentChildren;
}

/** A slot, or a reminder within one. */
export function PlanRow({ name, status, start, menu, children }: Props) {
  const outcome = OUTCOMES[status];
  return (
    <MenuRow name={name} start={start} class={outcome?.style} menu={String(status) === '1' && menu}>
      <span class="row-split">
        <span class="row-title caps">{name}</span>
        {outcome && (
          <span class="kinds" role="img" aria-label={outcome.label}>
            <outcome.icon />
          </span>
        )}
      </span>
      {children}
    </MenuRow>
  );
}
