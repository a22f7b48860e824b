import type { ComponentChildren } from 'preact';
import { memo } from 'preact/compat';

interface Props {
  children?: ComponentChildren;
}

/** Sets its content side by side. */
const RowWrapper = ({ children }: Props) => <div class="side-by-side">{children}</div>;

/** The same over the whole width of the page. */
export const RowContainerWrapper = ({ children }: Props) => (
  <div>
    <RowWrapper>{children}</RowWrapper>
  </div>
);

/** Draws its content once. What that keeps to itself may still change. */
export const KitContent = memo(
  ({ children }: Props) => <>{children}</>,
  () => true,
);

interface FieldProps extends Props {
  className?: string;
  /** What the content is drawn from. Until another record comes, the content stays as it is. */
  data?: unknown;
}

export const KitFormField = memo(
  ({ className, children }: FieldProps) => <div class={className}>{children}</div>,
  (before, now) => before.data === now.data && before.className === now.className,
);
