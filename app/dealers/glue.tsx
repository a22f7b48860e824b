/*
 * Puts the side menu and the dealers' page side by side. The dashboard's header goes into the menu
 * only when showsDashboard accepts the options; otherwise the menu is asked to be hidden.
 */
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { DealerDashboardHeader } from './views/dealer_dashboard_header';
import { DealersContainer, showsDashboard } from './views/dealers_container';

export const DealersView: PageFunction<'dealers'> = (components, props) => {
  const { dealers, options, masterStore } = props;
  const menu = showsDashboard(options)
    ? withSidebar(components, props, { actionlet: <DealerDashboardHeader details={dealers.details} /> })
    : withSidebar(components, props, { hidden: true });
  return [
    ...menu,
    <DealersContainer key="dealers" dealers={dealers} options={options} masterStore={masterStore} />,
  ];
};
