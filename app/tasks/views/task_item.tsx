import { ClipboardCheck } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { BarIcon } from '../../lib/views/bar_icon';
import { classes } from '../../lib/views/classes';
import { PopupMenu } from '../../lib/views/popup_menu';
import { type IdLabel, labelsOf } from '../models/records';
import { TaskAvatar } from './task_avatar';
import './task_item.css';

type Tap = (tap: MouseEvent) => void;

interface Props {
  title?: ComponentChildren;
  description1?: ComponentChildren;
  assignTo?: readonly IdLabel[] | null;
  description2?: ComponentChildren;
  description3?: ComponentChildren;
  /** Picks the colour of the avatar. Without it the card stays empty. */
  categoryId: number | null | undefined;
  /** Its initials stand in the avatar. */
  categoryName: string | null | undefined;
  onClick?: Tap;
  /** The card has one control of its own at most: a button, a menu with one entry, or an icon for its update. */
  showButton?: boolean;
  showMenu?: boolean;
  showIcon?: boolean;
  /** What the control does. Such a tap never reaches `onClick`. */
  action?: Tap;
  buttonText?: string;
  assignDisabled?: boolean;
  /** Dims the card, which then ignores all taps. */
  disabled?: boolean;
  hidePic?: boolean;
}

/** A task, master or assignment in a list. It is an `li`. */
export function TaskItem(card: Props) {
  const { categoryId, disabled = false, onClick } = card;
  const text = !!categoryId && <Lines {...card} />;
  return (
    <li class={classes('row', 'task-item', disabled && 'disabled')} aria-disabled={disabled || undefined}>
      {!!categoryId && !card.hidePic && <TaskAvatar id={categoryId} name={String(card.categoryName ?? '')} />}
      {onClick ? (
        <button type="button" class="row-text" disabled={disabled} onClick={onClick}>
          {text}
        </button>
      ) : (
        <div class="row-text">{text}</div>
      )}
      <Control {...card} />
    </li>
  );
}

const Lines = ({ title, description1, assignTo, description2, description3 }: Props) => (
  <>
    <span class="row-title">{title}</span>
    {description1 && <span class="row-line">{description1}</span>}
    {assignTo && <span class="row-line">Assigned To : {labelsOf(assignTo)}</span>}
    {description2 && <span class="row-line">{description2}</span>}
    {description3 && <span class="row-line">{description3}</span>}
  </>
);

function Control({ showButton, showMenu, showIcon, buttonText, ...card }: Props) {
  const { disabled = false, assignDisabled = false } = card;
  const action = disabled ? undefined : card.action;
  if (showButton) {
    return (
      <button type="button" class="button soft small" disabled={disabled || assignDisabled} onClick={action}>
        {buttonText}
      </button>
    );
  }
  if (showMenu) {
    return (
      <PopupMenu>
        <li>
          <button type="button" class="menu-item" onClick={action}>
            {buttonText}
          </button>
        </li>
      </PopupMenu>
    );
  }
  return showIcon ? (
    <BarIcon label="Reply" icon={ClipboardCheck} disabled={disabled} onClick={action} />
  ) : null;
}
