/*
 * Chooses the GST page by the action in the route and appends it to the components already
 * gathered. The card list is the fallback for any other action, and it alone gets the sidebar.
 */
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { CardScreen } from './views/card_screen';
import { GstCards } from './views/gst_cards';
import { GstVerifyOtp } from './views/gst_verify_otp';
import { Gstin } from './views/gstin';

export const GSTView: PageFunction<'gst'> = (components, props) => {
  const { news, gstin } = props.gst;
  const { action } = props.options;
  // Both kinds share one component, but the differing key makes a switch between them mount it
  // anew.
  if (action === 'info' || action === 'image') {
    return [...components, <CardScreen key={action} kind={action} news={news} />];
  }
  if (action === 'gstin') return [...components, <Gstin key={action} gstin={gstin} />];
  if (action === 'verify_otp') return [...components, <GstVerifyOtp key={action} gstin={gstin} />];
  return [...withSidebar(components, props, { title: 'GST Updates' }), <GstCards key="cards" news={news} />];
};
