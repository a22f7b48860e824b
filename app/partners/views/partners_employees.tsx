import { IdCard } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { RowList } from '../../lib/views/row_list';
import { useRowSheet } from '../../lib/views/row_sheet';
import type { EmployeesListState } from '../models/partners_employees_list';
import { INDEX } from './employee_pages';
import { PartnersEmployee } from './partners_employee';
import { PartnersEmployeesMoreDetails } from './partners_employees_more_details';

const { list: load } = events.partners.employees;

interface Props {
  list: EmployeesListState;
  /** That of the route. */
  subAction: string | undefined;
}

/** The partner's employees, with the details of one of them over the list. */
export function PartnersEmployees({ list, subAction }: Props) {
  const { items } = list;
  const details = useRowSheet({ rows: items, listRoute: INDEX, subAction });
  useEffect(() => BUS.trigger(load), []);
  return (
    <>
      <main class="page fill" {...useMenuSwipe()}>
        <RowList
          // They come all at once.
          list={{ ...list, nextAvailable: false }}
          rows={items}
          nextPage={load}
          reload={load}
          icon={IdCard}
          empty={<span class="caps">No Employees.</span>}
        >
          {(employee) => <PartnersEmployee key={employee.id} employee={employee} showMore={details.open} />}
        </RowList>
      </main>
      {details.row && <PartnersEmployeesMoreDetails employee={details.row} close={details.close} />}
    </>
  );
}
