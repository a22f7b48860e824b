import type { LucideIcon } from 'lucide-preact';
import type { ComponentChildren } from 'preact';

interface Props {
  icon?: LucideIcon;
  children: ComponentChildren;
}

/** Says that there is nothing to show, also to those who listen. */
export const EmptyState = ({ icon: Icon, children }: Props) => (
  <p class="blank" aria-live="polite">
    {Icon && <Icon />}
    {children}
  </p>
);
