import type { LucideIcon } from 'lucide-preact';
import type { ComponentChildren } from 'preact';

interface Props {
  icon?: LucideIcon;
  children: ComponentChildren;
}

/** Says that there is nothing to show. */
export const EmptyState = ({ icon: Icon, children }: Props) => (
  <p class="blank">
    {Icon && <Icon />}
    {children}
  </p>
);
