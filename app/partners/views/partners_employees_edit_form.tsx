/*
 * Fits the employee form to the shared form page. The form's subject holds the employee's
 * reference and the known values in one object, while the edit event takes them as two arguments,
 * so open splits them again.
 */
import { IdCard } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormPage } from '../../lib/views/form_page';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { EmployeesEditState } from '../models/partners_employees_edit';
import { INDEX } from './employee_pages';

/**
 * Also handed over as eventRoot, so this group has to hold the form's own events, such as
 * autoSave.
 */
const { employees } = events.partners;

interface Props {
  state: EmployeesEditState;
  masterStore: MasterLists;
}

/** The page on which an employee is added or changed. */
export const PartnersEmployeesEditForm = ({ state: { digest }, masterStore }: Props) => (
  <FormPage
    title={({ employeeName }) => employeeName}
    form={digest}
    open={({ formElements, ...employee }) => BUS.trigger(employees.edit, employee, formElements)}
    nothing={<NoRecord title="Employees" icon={IdCard} missing="employee" listAddress={INDEX} />}
    save={() => BUS.trigger(employees.takeAction)}
    eventRoot={employees}
    masterStore={masterStore}
  />
);
