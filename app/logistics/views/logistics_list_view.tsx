import { Truck } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { RowList } from '../../lib/views/row_list';
import { useRowSheet } from '../../lib/views/row_sheet';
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
  const { logistics } = list;
  const sheet = useRowSheet({ list, rows: logistics, listRoute: '/logistics/index', subAction });
  useEffect(() => BUS.trigger(load), []);
  return (
    <>
      <main class="page fill" {...useMenuSwipe()}>
        <RowList
          list={list}
          rows={logistics}
          nextPage={listMore}
          reload={load}
          icon={Truck}
          empty="No Logistic requests yet!"
        >
          {(request) => <LogisticRequestRow key={request.id} request={request} showMore={sheet.open} />}
        </RowList>
      </main>
      {sheet.row && <LogisticMoreDetails request={sheet.row} close={sheet.close} />}
    </>
  );
});
