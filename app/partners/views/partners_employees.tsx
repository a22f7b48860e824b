/*
 * Asks for the employees when the page opens and draws them as rows, with a sheet for the one
 * whose details are opened. The trigger returns no rows to this view: they arrive later through
 * the list prop. RowList supplies the functions that open and close the sheet.
 */
import { IdCard } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { RowList } from '../../lib/views/row_list';
import type { EmployeesListState } from '../models/partners_employees_list';
import { INDEX } from './employee_pages';
import { PartnersEmployee } from './partners_employee';
import { PartnersEmployeesMoreDetails } from './partners_employees_more_details';

/**
 * The one event serves the first load, the next page and a reload, because it fetches the whole
 * list each time.
 */
const { list: load } = events.partners.employees;

interface Props {
  list: EmployeesListState;
  /** That of the route. */
  subAction: string | undefined;
}

/** The partner's employees, with the details of one of them over the list. */
export function PartnersEmployees({ list, subAction }: Props) {
  // The empty dependency list makes this run once per mount, so each visit asks the server again.
  useEffect(() => BUS.trigger(load), []);
  return (
    <main class="page fill" {...useMenuSwipe()}>
      <RowList
        // They come all at once.
        list={{ ...list, nextAvailable: false }}
        rows={list.items}
        nextPage={load}
        reload={load}
        icon={IdCard}
        empty={<span class="caps">No Employees.</span>}
        sheet={{
          route: INDEX,
          subAction,
          draw: (employee, close) => <PartnersEmployeesMoreDetails employee={employee} close={close} />,
        }}
      >
        {(employee, open) => <PartnersEmployee key={employee.id} employee={employee} showMore={open} />}
      </RowList>
    </main>
  );
}
