/*
 * Draws a customer as a list item with two buttons: the icon hands the customer to showMore, the
 * text hands it to showHistory. Missing fields mostly leave their part out or empty, while a
 * missing location or prospect status gets a default text.
 */
import { Flame, User } from 'lucide-preact';
import { memo } from 'preact/compat';
import type { CardCustomer } from '../../../context/events/pd_activities';
import { formattedDate } from '../../dates';
import { isEmpty, withDefault } from '../../values';
import { useArrival } from '../../views/arrival';
import { classes } from '../../views/classes';
import { Mood } from '../../views/mood';

interface Props {
  customer: CardCustomer;
  /** The page under which taps are counted. */
  page: string;
  /** Opens the sheet with what can be done. */
  showMore: (customer: CardCustomer) => void;
  /**
   * The row is memoised and compares its props, so a function made anew at each drawing of the
   * list would redraw every row.
   */
  showHistory: (customer: CardCustomer) => void;
}

/** One of the customers behind a card. */
export const CardCustomerRow = memo(({ customer, page, showMore, showHistory }: Props) => {
  const { cust_name: name, installed_date: installed, outstanding_amt: amount } = customer;
  const { lead_status_text: leadStatus, prospect_status_text: prospectStatus } = customer;
  const isHot = Boolean(customer.hot_prospect);
  // Tested for being set, not for its number: '' and 0 don't count, but the text '0' does.
  const isExpired = Boolean(customer.expired);
  // An amount of the number 0 is left out, but the text '0' is drawn. The prospect status appears
  // only behind a lead status: 'Won' and 'Hot' give 'Won - Hot', while 'Hot' alone gives nothing.
  return (
    <li class={classes('row', useArrival(), isHot && 'hot')}>
      <button
        type="button"
        class={classes('row-icon', isExpired && 'late')}
        aria-label={`Actions for ${name ?? ''}`}
        data-ga-category={page}
        data-ga-action="index/customer_contacts"
        onClick={() => showMore(customer)}
      >
        <User />
      </button>
      <button type="button" class="row-text" onClick={() => showHistory(customer)}>
        <span class="row-split">
          <span class="row-title caps">{name}</span>
          {isHot && <Flame class="flame" role="img" aria-label="Hot prospect" />}
          {isExpired && <span class="tag rejected">Expired </span>}
          {installed && <time class="row-date">{formattedDate(installed, "DD MMM'YY")}</time>}
        </span>
        {!isEmpty(amount) && amount !== 0 && <span class="row-line amount">₹{amount}</span>}
        {leadStatus && (
          <span class="row-line caps">
            {leadStatus} - {withDefault(prospectStatus)}
          </span>
        )}
        <span class="row-line">{withDefault(customer.cust_location)}</span>
        <span class="row-line">{customer.description}</span>
        <span class="row-split">
          <span class="row-line">{customer.message}</span>
          <Mood customer={customer} />
        </span>
      </button>
    </li>
  );
});
