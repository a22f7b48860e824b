import { Flame, User } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { decodeHTMLEntity } from '../../lib/util';
import { withDefault } from '../../lib/values';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import { Mood } from '../../lib/views/mood';
import type { CustomerRow } from '../models/customers_state';

interface Props {
  item: CustomerRow;
  /** Opens the sheet with what can be done. */
  showMoreHandler: (item: CustomerRow) => void;
}

/** One customer in the list of those found. */
export const CustomerResultRow = memo(({ item, showMoreHandler }: Props) => {
  const { cust_name: name, elapsed } = item;
  const disabled = Boolean(item.is_not_actionable);
  const isHot = Boolean(item.hot_prospect);
  return (
    <li class={classes('row', useArrival(), isHot && 'hot', disabled && 'disabled')}>
      <button
        type="button"
        class={classes('row-icon', Boolean(elapsed) && 'late')}
        aria-label={`${elapsed ? 'Overdue. ' : ''}Actions for ${name}`}
        disabled={disabled}
        onClick={() => showMoreHandler(item)}
      >
        <User />
      </button>
      <button type="button" class="row-text" disabled={disabled} onClick={() => showDetail(item)}>
        <span class="row-split">
          <span class="row-title caps">{name}</span>
          {isHot && <Flame class="flame" role="img" aria-label="Hot prospect" />}
        </span>
        <span class="row-line caps">
          {withDefault(item.lead_status_text)} - {withDefault(item.prospect_status_text)}
        </span>
        <span class="row-line">{withDefault(item.cust_location)}</span>
        <span class="row-split">
          <span class="row-line">{decodeHTMLEntity(item.description ?? '')}</span>
          <Mood customer={item} />
        </span>
      </button>
    </li>
  );
});

function showDetail(customer: CustomerRow): void {
  BUS.trigger(events.customers.detail, customer.cust_id, customer);
  BUS.trigger(events.ui.route, '/customers/show');
}
