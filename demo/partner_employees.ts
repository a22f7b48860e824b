/*
 * Keeps a partner's employees in memory and supplies their list, a name search, the form and the
 * saving of what it submits. An employee's id isn't stored but follows from the position in the
 * array, so entries may be added at the end but not removed or reordered, or known ids would point
 * to somebody else. The form's field ids equal the keys of `Employee`, which lets submitted values
 * be merged without translation.
 */
import { named, shown } from './action_form_parts';
import { writtenOut } from './days';

/** What is known of a partner's employee, by the fields of the form. */
interface Employee {
  name: string;
  designation: string;
  /**
   * A key of `ROLES`, not the label that the list shows.
   */
  role: string;
  /**
   * Text "yes" or "no", as the form's radio sends it; the rows turn it into a boolean.
   */
  active: string;
  email?: string;
  phone?: string;
  mobile?: string;
  start_date?: string;
  reports_to?: string;
}

const ROLES: Record<string, string> = { sales: 'Sales', support: 'Support', owner: 'Owner' };
const FIRST_ID = 701;

/** A partner's people. What users submit changes them. */
const employees: Employee[] = [
  {
    name: 'Jayesh Mehta',
    designation: 'Proprietor',
    role: 'owner',
    active: 'yes',
    email: 'jayesh@mehtacomputers.example',
    phone: '5551047001',
    mobile: '5551047101',
    start_date: '2011-04-01',
  },
  {
    name: 'Pallavi Bhosale',
    designation: 'Installation Engineer for Shops with Several Counters',
    role: 'support',
    active: 'yes',
    email: 'pallavi@mehtacomputers.example',
    mobile: '5551047102',
    start_date: '2022-06-13',
    reports_to: 'Jayesh Mehta',
  },
  { name: 'Ismail Khan', designation: 'Sales Executive', role: 'sales', active: 'yes' },
  {
    name: 'Deepa Rane',
    designation: 'Telecaller',
    role: 'sales',
    active: 'no',
    email: 'deepa@mehtacomputers.example',
    start_date: '2019-01-07',
  },
];

/**
 * Reverses the id made in `employeeRows`: "E-702" gives position 1. Text that is no number gives
 * NaN, at which the array has nothing.
 */
const indexOf = (id: unknown): number => Number(String(id).replace('E-', '')) - FIRST_ID;

/**
 * The spread comes first so that the readable role, the boolean and the written-out date replace
 * the raw values. `form_elements` keeps the raw ones, which the form needs for editing.
 */
export const employeeRows = () =>
  employees.map((employee, place) => ({
    ...employee,
    id: `E-${FIRST_ID + place}`,
    role: ROLES[employee.role],
    active: employee.active === 'yes',
    // The list shows it as it is sent.
    start_date: employee.start_date && writtenOut(employee.start_date),
    form_elements: employee,
  }));

/**
 * Ignores case, and an empty text gives all names.
 */
export const namesOf = (text: string): string[] =>
  employees.map(({ name }) => name).filter((name) => name.toLowerCase().includes(text.toLowerCase()));

/** Keeps what was submitted of a known employee, or of a new one. Gives nothing for an id that nobody has. */
export function saveEmployee(id: unknown, values: Employee): Employee | undefined {
  // The position just past the end makes the assignment below append. With four employees, the
  // next one lands at 4 and is listed as "E-705".
  const place = id === 'new' ? employees.length : indexOf(id);
  if (id !== 'new' && !employees[place]) return undefined;
  // Fields that weren't submitted keep their old values. For a new employee the first spread is of
  // undefined, which adds nothing.
  employees[place] = { ...employees[place], ...values };
  return employees[place];
}

/**
 * The choices for the role come from `ROLES` itself, so a role added there appears in the form and
 * in the list.
 */
export const employeeForm = {
  definitions: shown([
    { id: 'name', type: 'text', rows: 1, label: 'Name' },
    { id: 'email', type: 'text', rows: 1, label: 'E-mail', validators: ['email'] },
    { id: 'mobile', type: 'text', rows: 1, label: 'Mobile', validators: ['none'] },
    { id: 'phone', type: 'text', rows: 1, label: 'Phone', validators: ['none'] },
    { id: 'designation', type: 'text', rows: 1, label: 'Designation' },
    { id: 'role', type: 'local', label: 'Role', lookup: 'roles' },
    {
      id: 'reports_to',
      type: 'async_combo',
      label: 'Reports to',
      options: 'single',
      url: '/vantro/partner_employee_names.php',
      validators: ['none'],
    },
    { id: 'start_date', type: 'date', label: 'Start Date', validators: ['none'] },
    {
      id: 'active',
      type: 'local',
      options: 'radio',
      label: 'Works for you',
      lookup: 'answers',
      value: 'yes',
    },
  ]),
  local: { roles: named(ROLES), answers: named({ yes: 'Yes', no: 'No' }) },
  editable: true,
};
