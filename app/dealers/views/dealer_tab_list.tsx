/*
 * Draws one tab's customers with a filter for days above them and a contacts sheet over them.
 * Further pages, reloading and chosen days go out as events, and the new rows come back through
 * the list prop. The sheet's customer is picked by the row, whose showContacts is the open
 * function that RowList hands in.
 */
import { User } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { DateWindow } from '../../context/events/arguments';
import type { DealerCustomer } from '../../context/events/dealers';
import { ContactsSheet } from '../../lib/views/contacts_sheet';
import { DateRange } from '../../lib/views/date_range';
import { Filter } from '../../lib/views/filter';
import { RowList } from '../../lib/views/row_list';
import type { TabList } from '../../mixins/growing_tabs';
import { DealerCustomerRow } from './dealer_customer_row';

const { list: load, listMore, filter } = events.dealers;

interface Props {
  list: TabList<DealerCustomer>;
  isLoaded: boolean;
  /** The days that the list covers. */
  days: DateWindow | undefined;
  /** That of the route. */
  subAction: string | undefined;
}

/** The customers of one tab, with the contacts of one of them over the list. */
export function DealerTabList({ list, isLoaded, days, subAction }: Props) {
  // Null rows stand for a list that is not loaded yet, which keeps it apart from one that was
  // loaded and is empty.
  return (
    <RowList
      list={list}
      rows={isLoaded ? list.rows : null}
      nextPage={listMore}
      reload={load}
      icon={User}
      empty="No Customers yet!"
      head={<DaysFilter days={days} />}
      sheet={{
        route: '/dealers/index',
        subAction,
        draw: (customer, close) => <ContactsSheet customer={customer} onClose={close} />,
      }}
    >
      {(customer, open) => <DealerCustomerRow key={customer.id} customer={customer} showContacts={open} />}
    </RowList>
  );
}

/**
 * Two nulls lift the limit for now. When the card is chosen again, updateData takes them for no
 * choice and puts its default_filter back, if it has one.
 */
const ALL_DAYS: DateWindow = { from_date: null, to_date: null };

const DaysFilter = ({ days }: Pick<Props, 'days'>) => (
  <Filter isSet={Boolean(days?.from_date)}>
    {(close) => {
      // Filtering empties both tabs and unsets the tab, so once the rows are loaded the model
      // selects Retail, even if F & B was open before.
      const choose = (chosen: DateWindow) => {
        close();
        BUS.trigger(filter, chosen);
      };
      return <DateRange range={days} onChoose={choose} onReset={() => choose(ALL_DAYS)} />;
    }}
  </Filter>
);
