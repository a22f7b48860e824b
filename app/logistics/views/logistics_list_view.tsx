import { Truck } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { RowList } from '../../lib/views/row_list';
import type { LogisticListState } from '../models/logistic_list';
import { LogisticMoreDetails } from './logistic_more_details';
import { LogisticRequestRow } from './logistic_request_row';

const { list: load, listMore } = events.logistics;

interface Props {
  list: LogisticListState['expel'];
  /** That of the route. */
  subAction: string | undefined;
}

/** The user's requests for material, with the sheet over them. */
export const LogisticsListView = memo(({ list, subAction }: Props) => {
  useEffect(() => BUS.trigger(load), []);
  return (
    <main class="page fill" {...useMenuSwipe()}>
      <RowList
        list={list}
        rows={list.logistics}
        nextPage={listMore}
        reload={load}
        icon={Truck}
        empty="No Logistic requests yet!"
        sheet={{
          route: '/logistics/index',
          subAction,
          draw: (request, close) => <LogisticMoreDetails request={request} close={close} />,
        }}
      >
        {(request, open) => <LogisticRequestRow key={request.id} request={request} showMore={open} />}
      </RowList>
    </main>
  );
});
