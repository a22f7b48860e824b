/*
 * Adds the menu and the order screen to the page when the route's action is "order", and for other
 * actions hands the components back unchanged.
 */
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { OrderCreation } from './views/order_creation';

export const AlliancePartnerView: PageFunction<'alliancePartner'> = (components, props) => {
  if (props.options.action !== 'order') return components;
  return [
    ...withSidebar(components, props, { title: 'Order' }),
    <OrderCreation key="order" state={props.alliancePartner} />,
  ];
};
