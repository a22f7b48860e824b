import { castDraft } from 'immer';
import { events } from '../../context/events';
import type { EmployeeReference } from '../../context/events/partners';
import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { isEmpty } from '../../lib/values';

type Values = Readonly<Record<string, unknown>>;

export interface EmployeesEditState extends WithForms {
  data: EmployeeReference | null;
  /** What is known of the employee, by field. */
  formElements: Values;
}

const NEW_EMPLOYEE: EmployeeReference = { employeeId: 'new', employeeName: 'Employee' };
const NOTHING_KNOWN: Values = {};

/** The form in which a partner adds an employee, or changes one. */
export class PartnersEmployeesEdit extends StateFusion(FeatureModel<EmployeesEditState>) {
  protected state: EmployeesEditState = { data: null, formElements: NOTHING_KNOWN, digest: {} };
  readonly actionable = new FormStateMachine({
    context: this,
    path: '/vantro/partners_employees_meta_form.php',
    submitPath: '/vantro/partners_employees_submit.php',
    rules: () => ({ begin: () => this.setElements() }),
  });

  init(employee = NEW_EMPLOYEE, formElements: Values | null = null): Promise<void> {
    // What was put in for one employee must not show, and be saved, for the next.
    this.actionable.reset();
    this.keep(employee, formElements ?? NOTHING_KNOWN);
    return this.actionable.init({ id: employee.employeeId, reopen: () => this.init(employee, formElements) });
  }

  async takeAction(): Promise<void> {
    const { data } = this.state;
    if (!data) return;
    await this.actionable.takeAction({
      data: { employee_id: data.employeeId },
      success: ({ wasLeft }) => {
        // The history can lead back here, with values that are out of date by now.
        if (this.state.data?.employeeId === data.employeeId) this.close();
        // Whoever has gone on meanwhile may be looking at the list.
        if (wasLeft) this.bus.trigger(events.partners.employees.list);
        else this.bus.trigger(events.ui.route, '/partners/employees/index', true);
      },
    });
  }

  /** Lets go of the employee. The form sees to itself. */
  close(): void {
    this.keep(null, NOTHING_KNOWN);
  }

  /** An employee's own values win over those that the form comes with, and an e-mail address stays for good. */
  private setElements(): void {
    const { formElements: known } = this.state;
    for (const [fieldId, value] of Object.entries(known)) this.actionable.autoSave(fieldId, value);
    if (!isEmpty(known.email)) this.actionable.define('email', { disabled: true });
  }

  private keep(data: EmployeeReference | null, formElements: Values): void {
    this.update((state) => {
      state.data = castDraft(data);
      state.formElements = castDraft(formElements);
    });
  }
}
