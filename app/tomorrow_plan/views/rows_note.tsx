import type { ComponentChildren } from 'preact';
import { RetryNote } from '../../lib/views/retry_note';
import { SkeletonRows } from '../../lib/views/skeleton_rows';

interface Props {
  list: { readonly loading: boolean; readonly failed: boolean };
  isEmpty: boolean;
  retry: () => void;
  /** Said after a failure, when it isn't simply a list that is missing. */
  message?: string;
  /** Whether it is also said while the rows are on their way. */
  early?: boolean;
  /** Says that there are no rows. */
  children: ComponentChildren;
}

/** What stands under the rows of a list, or in their place. */
export function RowsNote({ list, isEmpty, retry, message, early = false, children }: Props) {
  const { loading, failed } = list;
  if (failed) return <RetryNote message={message} retry={retry} />;
  if (!isEmpty) return null;
  if (early) return <div class="said-early">{children}</div>;
  return loading ? <SkeletonRows /> : children;
}
