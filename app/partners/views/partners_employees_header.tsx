import { Plus } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';
import { EDIT, mayChangeEmployees } from './employee_pages';

/** The title of the list, and the way to a new employee. They stand in the bar of the side menu. */
export const PartnersEmployeesHeader = () => (
  <>
    <BarTitle>Employees</BarTitle>
    {mayChangeEmployees() && <BarIcon label="Add" icon={Plus} onClick={add} />}
  </>
);

function add(): void {
  BUS.trigger(events.partners.employees.add);
  BUS.trigger(events.ui.route, EDIT);
}
