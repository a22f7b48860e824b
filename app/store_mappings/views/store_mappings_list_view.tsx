/*
 * Asks for the orders when the page opens and leaves the rows, the further pages and the contacts
 * sheet to RowList. Paging and reloading go out as events, and what the model makes of them comes
 * back through the list prop. The subAction of the route is passed on for the sheet.
 */
import { Store } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { ContactsSheet } from '../../lib/views/contacts_sheet';
import { RowList } from '../../lib/views/row_list';
import type { StoreMappingListState } from '../models/store_mapping_list';
import { StoreMappingRow } from './store_mapping_row';

const { list: load, listMore } = events.storeMappings;

interface Props {
  list: StoreMappingListState['expel'];
  /** That of the route. */
  subAction: string | undefined;
}

/** The orders without a mapping, with the contacts of one customer over them. */
export const StoreMappingsListView = memo(({ list, subAction }: Props) => {
  // Runs once for each mount. Coming back within the same hour costs no request as long as the
  // model has the pages cached.
  useEffect(() => BUS.trigger(load), []);
  return (
    <main class="page fill" {...useMenuSwipe()}>
      <RowList
        list={list}
        rows={list.customers}
        nextPage={listMore}
        reload={load}
        icon={Store}
        empty="No pending mappings yet!"
        sheet={{
          route: '/store_mappings/index',
          subAction,
          // close comes from RowList, as does the open that each row gets as showContacts.
          draw: (customer, close) => <ContactsSheet customer={customer} onClose={close} />,
        }}
      >
        {(item, open) => <StoreMappingRow key={item.id} item={item} showContacts={open} />}
      </RowList>
    </main>
  );
});
