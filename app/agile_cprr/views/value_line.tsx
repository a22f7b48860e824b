import { Pencil } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { BarIcon } from '../../lib/views/bar_icon';
import { classes } from '../../lib/views/classes';
import './assessments.css';

interface Props {
  value: string | number | null | undefined;
  isApproved: boolean;
  /** What the pencil does, in words. Without it there is none. */
  editLabel?: string;
  edit?: () => void;
  /** What was said about the value. */
  children?: ComponentChildren;
}

/** A value with its comments beside it. */
export const ValueLine = ({ value, isApproved, editLabel = '', edit, children }: Props) => (
  <div class="row-split">
    <div class="row-line wrap as-written">{children}</div>
    <b class={classes('card-summary', isApproved && 'good')}>{value}%</b>
    {edit && <BarIcon class="edge" label={editLabel} icon={Pencil} onClick={edit} />}
  </div>
);
