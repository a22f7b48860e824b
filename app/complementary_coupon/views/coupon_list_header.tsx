/*
 * Draws the title of the coupon list with its buttons. Refresh triggers the same list event as the
 * first load, so the chosen tab and date stay. The button for a new request is there only for
 * users with write permission.
 */
import { Plus, RefreshCw } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { UserAuthorization } from '../../lib/user_authorization';
import { BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';

const { list, initTakeAction } = events.complementary_coupon;
/**
 * Spread into both icons, so that their actions are counted under one category.
 */
const category = { 'data-ga-category': 'complementary_coupon' };

/** The title of the list. It stands in the bar of the side menu. */
export const CouponListHeader = () => (
  <>
    <BarTitle>Coupons</BarTitle>
    <BarIcon
      label="Refresh"
      icon={RefreshCw}
      {...category}
      data-ga-action="refresh"
      onClick={() => BUS.trigger(list)}
    />
    {UserAuthorization.authorized('complementary_coupon', 'write') && (
      <BarIcon
        label="New request"
        icon={Plus}
        {...category}
        data-ga-action="new_request"
        onClick={askForCoupon}
      />
    )}
  </>
);

function askForCoupon(): void {
  // Sent without an id, which makes the subject a new request. Opening starts before the route
  // changes.
  BUS.trigger(initTakeAction, 'request');
  BUS.trigger(events.ui.route, '/complementary_coupon/action');
}
