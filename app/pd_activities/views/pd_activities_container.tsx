import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { SummaryCard } from '../../context/events/arguments';
import type { Dashboard } from '../../lib/card_customers/dashboard';
import { CardCustomersScreen, isBehindCard } from '../../lib/card_customers/views/card_customers_screen';
import { ListSearchHeader } from '../../lib/views/list_search_header';
import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import type { PDActivities } from '../models/pd_activities';
import { DetailCards } from './detail_cards';
import { PDActionForm } from './pd_action_form';

const DELIVERY: Dashboard<SummaryCard> = {
  title: 'PD Activities',
  page: 'pd_activities',
  baseRoute: '/pd_activities',
  eventRoot: events.pdActivities,
};

interface Props {
  pdActivities: ReturnType<PDActivities['getState']>;
  options: RouteOptions;
  masterStore: MasterLists;
  accountsLoading: boolean;
}

/** Whether the route asks for the cards, and not for one of the screens that they lead to. */
export const showsCards = (options: RouteOptions): boolean =>
  !isBehindCard(options) && options.action !== 'form';

/** The screen of product delivery that the route asks for. */
export function PDActivitiesContainer({ pdActivities, options, masterStore, accountsLoading }: Props) {
  const { details: cards, list, form } = pdActivities;
  // Whoever comes from another page finds everything as it is now. The cards ask for themselves.
  useLayoutEffect(() => {
    BUS.trigger(events.pdActivities.flushCache);
    if (!showsCards(options)) BUS.trigger(events.pdActivities.cards);
  }, []);
  if (showsCards(options)) return <DetailCards {...cards} />;
  if (options.action === 'form') return <PDActionForm state={form} masterStore={masterStore} />;
  const { expel, digest } = list;
  return (
    <CardCustomersScreen
      dashboard={DELIVERY}
      list={expel}
      header={
        <ListSearchHeader title={expel.data?.summary} details={digest} eventRoot={events.pdActivities} />
      }
      options={options}
      accountsLoading={accountsLoading}
    />
  );
}
