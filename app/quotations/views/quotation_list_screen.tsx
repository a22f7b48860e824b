/*
 * Draws the page of quotations. On mounting it triggers the load event, and the rows then come in
 * through the `list` prop, which RowList turns into one Quotation each. The `open` callback that
 * RowList gives with a row goes on as `showMore`, and the sheet for a row is drawn by
 * QuotationMoreDetails.
 */
import { FileText } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { RowList } from '../../lib/views/row_list';
import type { QuotationListState } from '../models/quotation_list';
import { Quotation } from './quotation';
import { QuotationMoreDetails } from './quotation_more_details';

const { list: load, listMore } = events.quotations;

interface Props {
  list: QuotationListState['expel'];
  /** That of the route. */
  subAction: string | undefined;
}

/** The user's quotations, with the sheet over them. */
export const QuotationListScreen = memo(({ list, subAction }: Props) => {
  // The empty dependency list ties the load to the mounting, so a redraw with new rows doesn't ask
  // for them again.
  useEffect(() => BUS.trigger(load), []);
  return (
    <main class="page fill" {...useMenuSwipe()}>
      <RowList
        list={list}
        rows={list.quotations}
        nextPage={listMore}
        reload={load}
        icon={FileText}
        empty="Good going, Nothing here!"
        sheet={{
          route: '/quotations/index',
          subAction,
          draw: (row, close) => <QuotationMoreDetails quotation={row} close={close} />,
        }}
      >
        {(row, open) => (
          <Quotation key={row.id} quotation={row} isCancelled={list.areCancelled} showMore={open} />
        )}
      </RowList>
    </main>
  );
});
