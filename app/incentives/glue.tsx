/*
 * Chooses the incentives page for the action of the route and adds it to the components already
 * gathered. The pages share one data object, and the customer list also gets its own list. An
 * action not named here adds nothing.
 */
import { Info } from 'lucide-preact';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import { TitleActionBar } from '../lib/views/title_action_bar';
import type { PageFunction } from '../page_function';
import { gotoUrl } from '../routes';
import { IncentiveContainer } from './views/incentive_container';
import { IncentiveCustomers } from './views/incentive_customers';
import { MemberIncentive } from './views/member_incentive';
import { SlabInfo } from './views/slab_info';
import './views/incentives.css';

/**
 * Gives back a new array in each case. The pages carry keys because they stand as siblings in it.
 */
export const IncentivesView: PageFunction<'incentives'> = (components, props) => {
  const { options, incentives } = props;
  const { data, list } = incentives;
  switch (options.action) {
    case 'home':
      return [
        ...withSidebar(components, props, { title: 'Incentives', actionlet: TITLE_WITH_SLABS }),
        <IncentiveContainer key="home" data={data} />,
      ];
    case 'customer_list':
      return [
        ...components,
        <IncentiveCustomers key="orders" data={data} list={list} subAction={options.subAction} />,
      ];
    case 'employee_incentive':
      return [...components, <MemberIncentive key="member" data={data} />];
    case 'slab_info':
      return [...components, <SlabInfo key="slabs" details={data} />];
    default:
      return [...components];
  }
};

/**
 * Made once when the module loads, which works because nothing in it depends on props; gotoUrl
 * returns the handler here and navigates only on a tap.
 */
const TITLE_WITH_SLABS = (
  <TitleActionBar
    title="Incentives"
    icon={Info}
    iconLabel="Slab details"
    iconAction={gotoUrl('/incentives/slab_info')}
    analyticsCategory="incentives"
    analyticsAction="/slab_info"
  />
);
