import { events } from '../../context/events';
import type { EmployeeReference } from '../../context/events/partners';
import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { isEmpty } from '../../lib/values';
import { leadToList } from '../../mixins/lead_to_list';

type Values = Readonly<Record<string, unknown>>;

/** The employee whom the form is about. */
interface EmployeeInHand extends EmployeeReference {
  /** What is known of the employee, by field. */
  readonly formElements: Values;
}

export type EmployeesEditState = WithForms<EmployeeInHand>;

const NEW_EMPLOYEE: EmployeeReference = { employeeId: 'new', employeeName: 'Employee' };

/** The form in which a partner adds an employee, or changes one. */
export class PartnersEmployeesEdit extends StateFusion(FeatureModel<EmployeesEditState>) {
  protected state: EmployeesEditState = { digest: {} };
  readonly actionable = new FormStateMachine<EmployeeInHand>({
    context: this,
    path: '/vantro/partners_employees_meta_form.php',
    submitPath: '/vantro/partners_employees_submit.php',
    keeps: 'untilLeft',
    rules: () => ({ begin: () => this.setElements() }),
  });

  init(employee = NEW_EMPLOYEE, formElements: Values = {}): Promise<void> {
    const { employeeId } = employee;
    const id = employeeId === NEW_EMPLOYEE.employeeId ? null : employeeId;
    return this.actionable.init({ subject: { ...employee, formElements }, id });
  }

  async takeAction(): Promise<void> {
    const { subject } = this.actionable;
    if (!subject) return;
    await this.actionable.takeAction({
      data: { employee_id: subject.employeeId },
      success: (saved) =>
        leadToList(this.bus, saved, events.partners.employees.list, '/partners/employees/index'),
    });
  }

  /** An employee's own values win over those that the form comes with, and an e-mail address stays for good. */
  private setElements(): void {
    const { formElements: known = {} } = this.actionable.subject ?? {};
    for (const [fieldId, value] of Object.entries(known)) this.actionable.autoSave(fieldId, value);
    if (!isEmpty(known.email)) this.actionable.define('email', { disabled: true });
  }
}
