import { Flame, type LucideIcon } from 'lucide-preact';
import type { ComponentChildren, ComponentProps } from 'preact';
import { useArrival } from '../../views/arrival';
import { classes } from '../../views/classes';
import { Mood } from '../../views/mood';
import type { ListedCustomer } from '../customer_records';

interface Props extends Omit<ComponentProps<'button'>, 'class' | 'icon' | 'disabled'> {
  customer: ListedCustomer;
  /** Stands for the kind of list. A tap on it opens the sheet with what can be done. */
  icon: LucideIcon;
  showMore: () => void;
  /** What is said under the customer's name, the first line in capitals. */
  lines: ComponentChildren[];
  date?: string;
  disabled?: boolean;
  /** What stands before the icon. */
  start?: ComponentChildren;
}

/** A row of a list that is about customers. What isn't named above belongs to the text, the rest of the tap area. */
export function CustomerListRow(props: Props) {
  const { customer, icon: Icon, showMore, lines, date, disabled = false, start, children, ...text } = props;
  const { cust_name: name, elapsed, hot_prospect } = customer;
  const isHot = Boolean(hot_prospect);
  const isLate = Boolean(elapsed);
  const [firstLine, ...moreLines] = lines;
  const lastLine = moreLines.pop();
  return (
    <li class={classes('row', useArrival(), isHot && 'hot', disabled && 'disabled')}>
      {start}
      <button
        type="button"
        class={classes('row-icon', isLate && 'late')}
        aria-label={`${isLate ? 'Overdue. ' : ''}Actions for ${name ?? ''}`}
        disabled={disabled}
        onClick={showMore}
      >
        <Icon />
      </button>
      <button type="button" {...text} class="row-text" disabled={disabled}>
        <span class="row-split">
          <span class="row-title caps">{name}</span>
          {isHot && <Flame class="flame" role="img" aria-label="Hot prospect" />}
          {date !== undefined && <time class="row-date">{date}</time>}
        </span>
        <span class="row-line caps">{firstLine}</span>
        {moreLines.map((line, index) => (
          <span class="row-line" key={index}>
            {line}
          </span>
        ))}
        <span class="row-split">
          <span class="row-line">{lastLine}</span>
          <Mood customer={customer} />
        </span>
      </button>
      {children}
    </li>
  );
}
