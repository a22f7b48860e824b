/*
 * Chooses by `options.action` which view of the referral dashboard follows the components it is
 * given. The home view comes with the sidebar, and the customers get `list` besides `data`.
 */
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { ReferralCustomers } from './views/referral_customers';
import { ReferralDashboardHome } from './views/referral_dashboard_home';
import { ReferralPartnersList } from './views/referral_partners_list';
import './views/referral_dashboard.css';

export const ReferralDashboardView: PageFunction<'referralDashboard'> = (components, props) => {
  const { options, referralDashboard } = props;
  const { data, list } = referralDashboard;
  switch (options.action) {
    case 'home':
      return [
        ...withSidebar(components, props, { title: 'Referral Dashboard' }),
        <ReferralDashboardHome key="home" data={data} />,
      ];
    case 'customer_list':
      return [
        ...components,
        <ReferralCustomers key="customers" data={data} list={list} subAction={options.subAction} />,
      ];
    case 'partner_list':
      return [...components, <ReferralPartnersList key="partners" data={data} />];
    default:
      // An unknown action adds no view, but the caller still gets a new array and not `components`
      // itself.
      return [...components];
  }
};
