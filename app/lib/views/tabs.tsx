import type { LucideIcon } from 'lucide-preact';
import { useMemo } from 'preact/hooks';
import type { Way } from '../state_machine/missing';
import { classes } from './classes';
import './tabs.css';

export interface Tab<Id extends string> {
  id: Id;
  label: string;
  /** Shown as a badge, 0 included; left out while it is unknown. */
  count?: number | string | null;
  icon?: LucideIcon;
  /** The way to what holds the form back there. The tab is marked for it, whichever is open, */
  missing?: Way;
  /** unless nobody has to care for now. */
  isUnmarked?: boolean;
}

interface Props<Id extends string> {
  tabs: readonly Tab<Id>[];
  /** The key of the form that stands on them. */
  form?: number;
  active: Id | undefined;
  onSelect: (id: Id) => void;
}

const STEPS: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 };

/** The arrow keys lead from tab to tab, and round at the ends. */
function moveFocus({ key, target }: KeyboardEvent): void {
  const step = STEPS[key];
  if (!step || !(target instanceof HTMLButtonElement)) return;
  const tabs = [...(target.parentElement?.querySelectorAll('button') ?? [])];
  tabs.at((tabs.indexOf(target) + step) % tabs.length)?.focus();
}

/** The views of one page, side by side under its bar. */
export function Tabs<Id extends string>({ tabs, form, active, onSelect }: Props<Id>) {
  // What the user hasn't been through yet with this form is no fault.
  const left = useMemo(() => new Set<Id>(), [form]);
  const select = (id: Id) => {
    if (active) left.add(active);
    onSelect(id);
  };
  return (
    <div class="tabs" role="tablist" onKeyDown={moveFocus}>
      {tabs.map(({ id, label, count, icon: Icon, missing, isUnmarked }) => (
        <button
          key={id}
          type="button"
          role="tab"
          class={classes('tab', id === active && 'active')}
          aria-selected={id === active}
          data-leads-to={missing?.[0]}
          onClick={() => select(id)}
        >
          {Icon && <Icon />}
          {label}
          {count != null && (
            <>
              {' '}
              <span class={classes('badge', id !== active && 'quiet')}>{count}</span>
            </>
          )}
          {missing && !isUnmarked && (
            <span class={classes('tab-mark', !left.has(id) && 'quiet')} role="img" aria-label="Not complete">
              !
            </span>
          )}
        </button>
      ))}
    </div>
  );
}
