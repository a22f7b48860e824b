import { FileText } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { RowList } from '../../lib/views/row_list';
import { useRowSheet } from '../../lib/views/row_sheet';
import type { QuotationListState } from '../models/quotation_list';
import { Quotation } from './quotation';
import { QuotationMoreDetails } from './quotation_more_details';

const { list: load, listMore } = events.quotations;
const INDEX = '/quotations/index';

interface Props {
  list: QuotationListState['expel'];
  /** That of the route. */
  subAction: string | undefined;
}

/** The user's quotations, with the sheet over them. */
export const QuotationListScreen = memo(({ list, subAction }: Props) => {
  const { quotations, areCancelled } = list;
  const sheet = useRowSheet({ list, rows: quotations, listRoute: INDEX, subAction });
  useEffect(() => BUS.trigger(load), []);
  return (
    <>
      <main class="page fill" {...useMenuSwipe()}>
        <RowList
          list={list}
          rows={quotations}
          nextPage={listMore}
          reload={load}
          icon={FileText}
          empty="Good going, Nothing here!"
        >
          {(row) => (
            <Quotation key={row.id} quotation={row} isCancelled={areCancelled} showMore={sheet.open} />
          )}
        </RowList>
      </main>
      {sheet.row && <QuotationMoreDetails quotation={sheet.row} close={sheet.close} />}
    </>
  );
});
