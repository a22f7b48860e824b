/*
 * Draws the coupon list and triggers its loading, paging, tab and date events. Mounting the page,
 * or a change of the report flag, tells the model about the flag and loads the list. The rows, the
 * row component and the active tab all follow the tab in view, which the model's state decides.
 */
import { Calendar, TicketPercent } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { CouponPurpose } from '../../context/events/complementary_coupon';
import { trackEvent } from '../../lib/analytics';
import { formattedDate } from '../../lib/dates';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { DateChoice } from '../../lib/views/date_choice';
import { Filter } from '../../lib/views/filter';
import { RowList } from '../../lib/views/row_list';
import { Tabs } from '../../lib/views/tabs';
import { type CouponListState, hasTabs, tabInView } from '../models/coupon_list';
import { CouponToApprove, RequestedCoupon } from './coupon_rows';

const { list: load, listMore, updateTab, updateDateFilter } = events.complementary_coupon;

interface Props {
  list: CouponListState;
  /** The daily report sent the user here, to decide on what is left. */
  isForReport: boolean;
}

/** The user's requests and those to decide on: side by side under tabs, or alone where the other has nothing. */
export function CouponsView({ list: { expel, digest }, isForReport }: Props) {
  useEffect(() => {
    // Has to come before the load, which sends the flag and also picks the tab by it. Null keeps a
    // tab chosen earlier.
    BUS.trigger(updateTab, null, isForReport);
    BUS.trigger(load);
  }, [isForReport]);

  const { request, approval } = expel.lists;
  // Can differ from the stored tab: with approval stored, 3 requests and 0 approvals, this is
  // request.
  const tab = tabInView(expel);
  const select = (id: CouponPurpose) => {
    trackEvent('complementary_coupon', id);
    // The flag goes along because updateTab overwrites it each time. Nothing is loaded here, as a
    // load fills both lists.
    BUS.trigger(updateTab, id, isForReport);
  };
  // Null before a first choice and empty text after one was taken back; both leave the filter
  // unset.
  const { dateString } = digest;
  // Takes the filter's close function first and the date later. The date event loads the list by
  // itself, so no load is triggered here.
  const chooseDate = (close: () => void) => (date: string) => {
    BUS.trigger(updateDateFilter, date);
    close();
  };
  // Chosen by the same tab as the rows below, so that each kind of coupon gets its own layout.
  const Row = tab === 'request' ? RequestedCoupon : CouponToApprove;
  return (
    <main class="page fill" {...useMenuSwipe()}>
      {hasTabs(expel) && (
        <Tabs
          tabs={[
            { id: 'request', label: 'Requests', count: request.totalCount },
            { id: 'approval', label: 'Approvals', count: approval.totalCount },
          ]}
          active={tab}
          onSelect={select}
        />
      )}
      <RowList
        list={expel.lists[tab]}
        rows={expel.lists[tab].rows}
        nextPage={listMore}
        reload={load}
        icon={TicketPercent}
        empty="No Complementary coupon requests yet!"
        head={
          <Filter
            isSet={Boolean(dateString)}
            icon={Calendar}
            word={dateString ? formattedDate(dateString) : undefined}
          >
            {(close) => <DateChoice date={dateString} onChoose={chooseDate(close)} />}
          </Filter>
        }
      >
        {(coupon) => <Row key={coupon.id} coupon={coupon} />}
      </RowList>
    </main>
  );
}
