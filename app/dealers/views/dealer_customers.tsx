/*
 * Shows the chosen card's customers in two tabs. A visit triggers the list event, the model loads
 * both tabs, and its state comes back in as the list prop. The card must have been chosen by then,
 * since the model's fetch loads nothing without one. Choosing a tab also goes through the model,
 * so the choice outlasts this view.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { DealerCard, DealerTab } from '../../context/events/dealers';
import { trackEvent } from '../../lib/analytics';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { ListHeader } from '../../lib/views/list_header';
import { Tabs } from '../../lib/views/tabs';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import { useVisit } from '../../lib/views/visit';
import type { DealerCustomersState } from '../models/dealer_customers_list';
import { DealerTabList } from './dealer_tab_list';
import { NoCustomer } from './no_customer';

interface Props {
  list: DealerCustomersState['expel'];
  /** That of the route. */
  subAction: string | undefined;
}

/** The customers behind a card: one list for shops, one for those who serve food. */
export function DealerCustomers({ list, subAction }: Props) {
  const { data, lists, options } = list;
  const card = useRecordOfPage({ subject: data }, (before) => BUS.trigger(events.dealers.updateData, before));
  // Both hooks stand above the early return, because hooks must run in the same order at each
  // drawing.
  useVisit(() => BUS.trigger(events.dealers.list));
  if (!card) return <NoCustomer />;
  // Until the lists are loaded the tab is null. Retail is then marked as active, and isLoaded
  // tells the list that its rows do not count yet.
  const tab = list.tab ?? 'tessu';
  return (
    <>
      <ListHeader title={titleOf(card)} />
      <main class="page fill" {...useMenuSwipe()}>
        <Tabs
          tabs={[
            { id: 'tessu', label: 'Retail', count: lists.tessu.totalCount || undefined },
            { id: 'palvane', label: 'F & B', count: lists.palvane.totalCount || undefined },
          ]}
          active={tab}
          onSelect={select}
        />
        <DealerTabList
          list={lists[tab]}
          isLoaded={list.tab !== null}
          days={options[card.id]}
          subAction={subAction}
        />
      </main>
    </>
  );
}

/**
 * An overview card with text 12 gives "12", another with summary "Late" gives "Late", and a
 * missing value gives an empty title.
 */
const titleOf = ({ card_type, text, summary }: DealerCard): string =>
  String((card_type === 'overview' ? text : summary) ?? '');

function select(tab: DealerTab): void {
  trackEvent('dealers', `index/${tab}`);
  BUS.trigger(events.dealers.updateTab, tab);
}
