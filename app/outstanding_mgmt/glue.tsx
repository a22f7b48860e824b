/*
 * Draws either the summary cards or, when the options say that the user is behind a card, the
 * customers of the chosen card. Both come from the one outstandingMgmt state: details feeds the
 * cards and list feeds the customers. The two are never mounted together, so coming back to the
 * cards mounts them anew and loads them again.
 */
import { events } from '../context/events';
import type { OutstandingCard } from '../context/events/outstanding_mgmt';
import type { Dashboard } from '../lib/card_customers/dashboard';
import { CardCustomersScreen, isBehindCard } from '../lib/card_customers/views/card_customers_screen';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import { ListHeader } from '../lib/views/list_header';
import type { PageFunction } from '../page_function';
import { DetailCards } from './views/detail_cards';

const OUTSTANDING: Dashboard<OutstandingCard> = {
  title: 'Outstanding Summary',
  page: 'outstanding_mgmt',
  baseRoute: '/outstanding_summary',
  eventRoot: events.outstandingMgmt,
};

export const OutstandingMgmtView: PageFunction<'outstandingMgmt'> = (components, props) => {
  // The page does not name accountSummary among its needs, so it may be undefined; the accounts
  // then count as not loading.
  const { options, outstandingMgmt, accountSummary } = props;
  const { details, list } = outstandingMgmt;
  if (!isBehindCard(options)) {
    return [
      ...withSidebar(components, props, { title: OUTSTANDING.title }),
      <DetailCards key="cards" cards={details} />,
    ];
  }
  // The side menu is passed as hidden here, and the list header carries the summary of the chosen
  // card as its title.
  return [
    ...withSidebar(components, props, { hidden: true }),
    <CardCustomersScreen
      key="customers"
      dashboard={OUTSTANDING}
      list={list.expel}
      header={<ListHeader title={list.expel.selectedCard?.summary} />}
      options={options}
      accountsLoading={accountSummary?.expel.loading ?? false}
    />,
  ];
};
