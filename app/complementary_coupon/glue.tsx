/*
 * Chooses by the route's action what to draw: index gives the list with its header, request and
 * approval give the form, and other actions return the given components unchanged. The count
 * handed to the side menu is that of the list in view. A tab option of approval marks a visit for
 * the daily report.
 */
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { hasTabs, tabInView } from './models/coupon_list';
import { CouponForm } from './views/coupon_form';
import { CouponListHeader } from './views/coupon_list_header';
import { CouponsView } from './views/coupons_view';

export const ComplementaryCouponView: PageFunction<'complementaryCoupon'> = (components, props) => {
  const { options, complementaryCoupon, masterStore } = props;
  const { list, action } = complementaryCoupon;
  if (options.action === 'index') {
    return [
      ...withSidebar(components, props, {
        actionlet: <CouponListHeader />,
        // Tabs count for themselves.
        count: list.expel.lists[tabInView(list.expel)].totalCount,
        showCount: !hasTabs(list.expel),
      }),
      <CouponsView key="coupons" list={list} isForReport={options.tab === 'approval'} />,
    ];
  }
  if (options.action !== 'request' && options.action !== 'approval') return components;
  // With the action as its key, the form page is mounted anew when request changes to approval.
  return [
    ...withSidebar(components, props, { hidden: true }),
    <CouponForm key={options.action} purpose={options.action} state={action} masterStore={masterStore} />,
  ];
};
